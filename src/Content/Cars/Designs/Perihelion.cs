/*
 * Describes one car as a coupe preset drawn out at the tail, with wheels, engine and cockpit to
 * match. The body's smoothness comes from flat angles and strong tapers in the shape, and Fit adds
 * a fin in body paint and the exhaust to the caller's Fittings object.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Perihelion: a long-tailed record car with covered rear wheels.</summary>
internal sealed class Perihelion : CarDesign
{
    public override string Name => "Perihelion";

    /// <summary>
    /// The length is 2.84 + 0.98 + 1.5 = 5.32, with the rear overhang more than half the wheelbase.
    /// Zeros such as BonnetRidge and TailLip are stated because leaving them out would bring back
    /// the preset's values; the nulls for Grille and CornerIntake do the same for openings.
    /// RearPlate at 0.41 fits between Diffuser, which ends at 0.32, and the lamp strip, which
    /// starts at 0.5. A taller plate area needs one of them moved.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Coupe with
    {
        Wheelbase = 2.84f, FrontOverhang = 0.98f, RearOverhang = 1.5f, HalfWidth = 0.98f, Height = 1.12f, Floor = 0.1f,
        WheelRadius = 0.345f, ArchGap = 0.03f, ArchFlare = 0.02f, CoversRearWheels = true,
        NoseBow = 0.34f, NoseCorner = 0.6f, TailTaper = 0.3f, TailCorner = 0.3f, NoseHeight = 0.48f, CowlPlace = 0.96f,
        CowlHeight = 0.78f, BonnetDome = 0.07f, BonnetRidge = 0, BeltFront = 0.75f, BeltRear = 0.82f, ShoulderFront = 0.58f,
        ShoulderRear = 0.66f, ShoulderSharpness = 0.06f, Undercut = 0.006f,
        BootHeight = 0.84f, BootPlace = -1.9f, TailHeight = 0.66f, TailLip = 0, TailEdge = 0.2f, BackPlace = -2.25f,
        BackAngle = 12, BackBow = 0.5f, RoofPeak = 0.1f, RoofDropRear = 0.08f, RoofCrown = 0.16f, RoofEdge = 0.3f,
        ScreenAngle = 21, ScreenBow = 0.34f, CabinTaperRear = 0.42f, Tumblehome = 32,
        DoorFront = 0.82f, DoorBack = -0.42f, WindowEnd = -0.8f, WindowEndSlope = 1, PillarC = 0.16f, Pillars = [-0.42f],
        Nose = [(0.1f, 0.02f), (0.16f, -0.01f), (0.28f, 0), (0.4f, 0.03f), (0.56f, 0.2f)],
        Tail = [(0.12f, 0.3f), (0.3f, 0.06f), (0.45f, 0), (0.6f, 0.02f), (0.8f, 0.1f)],
        HeadLamp = [(0.62f, 0.44f), (0.64f, 0.5f), (0.8f, 0.56f), (1.1f, 0.57f), (1.16f, 0.52f), (0.9f, 0.45f)],
        TailLamp = [(-1, 0.5f), (-1, 0.53f), (0.56f, 0.53f), (0.56f, 0.5f)],
        Grille = null, Intake = [(-1, 0.215f), (-1, 0.3f), (0.3f, 0.3f), (0.4f, 0.215f)], CornerIntake = null,
        Diffuser = [(-1, 0.06f), (-1, 0.32f), (0.5f, 0.32f), (0.7f, 0.06f)], FrontPlate = 0.26f, RearPlate = 0.41f,
    };

    /// <summary>
    /// The tyre keeps 0.345 - 0.29 = 0.055 of height.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.29f, TyreWidth = 0.27f, Spokes = 16, Style = SpokeStyle.Disc };

    public override EngineKind Engine => EngineKind.Ten;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Leather, Band = Copper, Accent = Copper, Seats = TanLeather, Gauges = GaugeStyle.Racing,
        Center = CenterStyle.Pods, HasRoundVents = true, Metal = Copper, WheelRim = TanLeather, Lining = Suede,
        DriverTurn = 0.05f, Hood = new Vector2(0.19f, 0.102f), HoodStyle = HoodStyle.Pods,
    };

    public override void Fit(Fittings fittings)
    {
        // The fin's first number, -0.9, lies 0.1 behind WindowEnd at -0.8.
        fittings.AddFin(-0.9f, 0.3f, Paint);
        fittings.AddExhausts(0.05f, 0.1f);
    }
}
