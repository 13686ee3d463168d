/*
 * Describes one car by changing a sedan preset and choosing wheels, engine, cockpit and trim to go
 * with it. Shape, Wheels and Cockpit are set when the instance is created; Fit then works on the
 * Fittings object handed to it and keeps nothing.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Courser: a four-door sports saloon with a long bonnet.</summary>
internal sealed class Courser : CarDesign
{
    public override string Name => "Courser";

    /// <summary>
    /// The door lines run from front to back: 0.58, -0.4 and -1.18 make a front door 0.98 long and
    /// a rear one 0.78 long. The single pillar stands at DoorBack, so both carry -0.4. FrontPlate
    /// at 0.36 fits the narrow bar between Intake, which ends at 0.34, and Grille, which begins at
    /// 0.4.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Sedan with
    {
        Wheelbase = 2.94f, FrontOverhang = 0.8f, RearOverhang = 1, HalfWidth = 0.945f, Height = 1.36f, Floor = 0.135f,
        WheelRadius = 0.352f, ArchGap = 0.032f, ArchFlare = 0.038f,
        NoseHeight = 0.67f, CowlPlace = 0.72f, CowlHeight = 0.93f, BeltFront = 0.9f, BeltRear = 0.99f, ShoulderFront = 0.74f,
        ShoulderRear = 0.9f, Undercut = 0.03f, BonnetRidge = 0.022f, BonnetDome = 0.06f,
        BackAngle = 23, BackPlace = -1.78f, BootPlace = -1.84f, RoofPeak = -0.34f, RoofDropRear = 0.07f, TailLip = 0.034f,
        TailEdge = 0.05f, ScreenAngle = 26, CabinTaperRear = 0.14f, Tumblehome = 27,
        DoorFront = 0.58f, DoorBack = -0.4f, RearDoorBack = -1.18f, Pillars = [-0.4f], WindowEnd = -1.36f, WindowEndSlope = 0.6f,
        HeadLamp = [(0.54f, 0.59f), (0.58f, 0.635f), (1.08f, 0.7f), (1.32f, 0.715f), (1.16f, 0.65f), (0.84f, 0.59f)],
        Grille = [(-1, 0.4f), (-1, 0.62f), (0.4f, 0.62f), (0.48f, 0.54f), (0.34f, 0.4f)],
        Intake = [(-1, 0.25f), (-1, 0.34f), (0.44f, 0.34f), (0.5f, 0.25f)],
        CornerIntake = [(0.66f, 0.25f), (0.74f, 0.44f), (1.08f, 0.47f), (1.04f, 0.25f)], FrontPlate = 0.36f,
    };

    /// <summary>
    /// The rim leaves 0.352 - 0.285 = 0.067 for the tyre, so a larger rim needs a larger
    /// WheelRadius too.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.285f, TyreWidth = 0.27f, Spokes = 7, Style = SpokeStyle.Double,
        IsDark = true };

    public override EngineKind Engine => EngineKind.Six;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Leather, Band = Carbon, Accent = BlueLeather, Seats = BlueLeather, Gauges = GaugeStyle.Racing,
        Center = CenterStyle.Tablet, HasFlatWheel = true, DriverTurn = 0.03f, Lining = Suede,
    };

    public override void Fit(Fittings fittings)
    {
        // Two places follow the pipe size, 0.12 apart, which is more than twice 0.042.
        fittings.AddExhausts(0.042f, 0.44f, 0.56f);
        fittings.AddSplitter(0.018f, Gloss);
        fittings.AddSills(Gloss);
    }
}
