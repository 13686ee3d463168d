/*
 * Describes one car as a low, wide coupe preset, with wheels, cockpit and door movement chosen to
 * match. Shape, Wheels and Cockpit are made once per instance, while Name, Engine and DoorAngle
 * are worked out at each read. Fit puts the carbon parts and exhausts on the Fittings object it
 * receives.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Noctule: a low black-glass coupe whose doors lift.</summary>
internal sealed class Noctule : CarDesign
{
    public override string Name => "Noctule";

    /// <summary>
    /// The outlines list their corners in order around the edge, so points must not be sorted or
    /// swapped. HeadLamp reaches 1.5 although HalfWidth is 1, so its first number is not bound by
    /// the half width. Grille is null, and FrontPlate at 0.26 is therefore level with Intake, which
    /// spans 0.215 to 0.3. Pillars repeats the DoorBack value of -0.48.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Coupe with
    {
        Wheelbase = 2.72f, FrontOverhang = 0.96f, RearOverhang = 0.86f, HalfWidth = 1, Height = 1.11f, Floor = 0.1f,
        WheelRadius = 0.35f, ArchGap = 0.028f, ArchFlare = 0.055f, HasDarkRoof = true,
        NoseHeight = 0.5f, CowlPlace = 0.98f, CowlHeight = 0.78f, BonnetDome = 0.05f, BonnetCrown = 0.11f, BeltFront = 0.75f,
        BeltRear = 0.86f, ShoulderFront = 0.6f, ShoulderRear = 0.8f, Undercut = 0.024f, ShoulderLean = 0.5f,
        BootHeight = 0.9f, BootPlace = -1.7f, TailHeight = 0.88f, TailLip = 0.045f, BackPlace = -1.98f, BackAngle = 12.5f,
        BackBow = 0.34f, RoofPeak = 0.02f, RoofDropRear = 0.06f, RoofCrown = 0.11f, RoofEdge = 0.26f, ScreenAngle = 21,
        CabinTaperRear = 0.26f, Tumblehome = 34,
        DoorFront = 0.84f, DoorBack = -0.48f, WindowEnd = -0.7f, WindowEndSlope = 1.1f, PillarC = 0.14f, Pillars = [-0.48f],
        SideIntake = [(-0.94f, 0.34f), (-0.62f, 0.36f), (-0.56f, 0.5f), (-0.94f, 0.62f)],
        Nose = [(0.1f, 0), (0.15f, -0.03f), (0.24f, 0.04f), (0.36f, 0), (0.46f, 0.05f), (0.6f, 0.2f)],
        HeadLamp = [(0.56f, 0.44f), (0.6f, 0.47f), (1.1f, 0.54f), (1.5f, 0.64f), (1.36f, 0.56f), (1.1f, 0.5f)],
        TailLamp = [(0.08f, 0.7f), (0.46f, 0.8f), (0.84f, 0.74f), (1.26f, 0.84f), (1.2f, 0.8f), (0.84f, 0.69f), (0.46f, 0.75f), (0.1f, 0.67f)],
        Grille = null, Intake = [(-1, 0.215f), (-1, 0.3f), (0.26f, 0.3f), (0.4f, 0.215f)],
        CornerIntake = [(0.56f, 0.215f), (0.64f, 0.36f), (1.14f, 0.4f), (1.1f, 0.215f)],
        Diffuser = [(-1, 0.06f), (-1, 0.42f), (0.6f, 0.42f), (0.76f, 0.34f), (0.92f, 0.28f), (0.94f, 0.06f)],
        FrontPlate = 0.26f, RearPlate = 0.54f,
    };

    /// <summary>
    /// A rim of 0.298 in a wheel of 0.35 leaves only 0.052 for the tyre, so there is little room to
    /// enlarge it.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.298f, TyreWidth = 0.31f, Spokes = 7, Style = SpokeStyle.Double,
        IsDark = true };

    /// <summary>
    /// Replaces the base class's angle because these doors lift: the turn about x, 58, far exceeds
    /// the 12 about y.
    /// </summary>
    public override Vector3 DoorAngle => new(58, 12, 0);

    public override EngineKind Engine => EngineKind.Hybrid;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Suede, Band = Gloss, Accent = NightLight, Seats = Leather, Gauges = GaugeStyle.Display,
        Center = CenterStyle.Tablet, HasFlatWheel = true, WheelRim = Suede, DriverTurn = 0.06f, Lining = Suede,
        Hood = new Vector2(0.2f, 0.1f), Console = 0.52f, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddSplitter(0.03f, Carbon);
        fittings.AddSills(Carbon);
        // The two places are 0.11 apart, wider than two pipe radii of 0.045.
        fittings.AddExhausts(0.045f, 0.14f, 0.25f);
    }
}
