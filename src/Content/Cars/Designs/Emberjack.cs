/*
 * Describes one car through a changed coupe preset and matching choices of wheels, engine and
 * cockpit. The data is fixed once the instance exists, and Fit adds the splitter and exhausts to
 * the Fittings object that the caller supplies. Finishes such as Trim and Leather come in by name
 * from CarFinishes.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Emberjack: a broad muscle coupe with a bulge on its bonnet.</summary>
internal sealed class Emberjack : CarDesign
{
    public override string Name => "Emberjack";

    /// <summary>
    /// Unlisted measures stay those of the coupe preset, and CornerIntake is null to drop that
    /// opening. The door runs from 0.46 to -0.72, 1.18 long, with the pillar on its rear line;
    /// WindowEnd at -0.86 must stay behind both. The grille ends at 0.52 and the lamps begin at
    /// 0.56, so widening either by more than 0.04 makes them overlap. FrontPlate at 0.48 lies in
    /// the gap between 0.42 and 0.58.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Coupe with
    {
        Wheelbase = 2.78f, FrontOverhang = 0.9f, RearOverhang = 1.06f, HalfWidth = 0.975f, Height = 1.36f, Floor = 0.15f,
        WheelRadius = 0.362f, ArchFlare = 0.055f,
        NoseBow = 0.1f, NoseCorner = 0.24f, TailCorner = 0.24f, TailBow = 0.08f, NoseHeight = 0.78f, NoseEdge = 0.1f,
        CowlPlace = 0.56f, CowlHeight = 0.98f, BonnetDome = 0.03f, BonnetBulge = 0.05f, BonnetRidge = 0.01f,
        BonnetCrown = 0.04f,
        ShoulderFront = 0.84f, ShoulderRear = 0.96f, Undercut = 0.032f, BeltFront = 0.95f, BeltRear = 1.02f,
        BootHeight = 1.03f, TailHeight = 1.02f, BootPlace = -1.72f, TailLip = 0.03f, TailEdge = 0.05f,
        BackPlace = -1.74f, BackAngle = 27, BackBow = 0.1f, RoofPeak = -0.36f, RoofDropRear = 0.05f, ScreenAngle = 31,
        Tumblehome = 26, PillarC = 0.36f, WindowEnd = -0.86f, WindowEndSlope = 0.55f, DoorFront = 0.46f, DoorBack = -0.72f,
        Pillars = [-0.72f], CabinTaperRear = 0.1f,
        Nose = [(0.1f, 0.02f), (0.2f, -0.02f), (0.32f, 0.03f), (0.5f, 0.02f), (0.72f, 0), (0.82f, 0.04f)],
        HeadLamp = [(0.56f, 0.6f), (0.56f, 0.71f), (0.82f, 0.71f), (0.86f, 0.6f)],
        TailLamp = [(0.1f, 0.8f), (0.1f, 0.92f), (0.86f, 0.93f), (0.86f, 0.81f)],
        Grille = [(-1, 0.58f), (-1, 0.73f), (0.52f, 0.73f), (0.52f, 0.58f)],
        Intake = [(-1, 0.27f), (-1, 0.42f), (0.5f, 0.42f), (0.58f, 0.27f)], CornerIntake = null, FrontPlate = 0.48f,
        RearPlate = 0.6f,
    };

    /// <summary>
    /// No Style is given, so the default of WheelDesign applies. The tyre gets 0.362 - 0.27 = 0.092
    /// of height.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.27f, TyreWidth = 0.29f, Spokes = 5, IsDark = true };

    public override EngineKind Engine => EngineKind.Eight;

    /// <summary>
    /// This starts from the defaults of CockpitDesign and not from a preset, unlike the shape.
    /// </summary>
    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Aluminium, Accent = Stitching, Seats = Leather, Gauges = GaugeStyle.Twin, Center = CenterStyle.Pods,
        HasRoundVents = true, Hood = new Vector2(0.235f, 0.125f), WheelRim = TanLeather, Console = 0.54f, HoodStyle = HoodStyle.Pods,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddSplitter(0.05f, Trim);
        fittings.AddExhausts(0.052f, 0.62f);
    }
}
