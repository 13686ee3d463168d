/*
 * Describes one car as a coupe preset turned into a wedge, with wheels, engine, cockpit and carbon
 * trim. The shape is held in a static property, so other code can use it without creating the car,
 * and each instance takes its own Shape from there. Fit adds the remaining parts to the Fittings
 * object it is given.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Sunspear: a mid-engined wedge with its cabin far forward.</summary>
internal sealed class Sunspear : CarDesign
{
    public override string Name => "Sunspear";

    /// <summary>
    /// A change here reaches every user of Wedge as well as this car. DoorFront at 0.9 and
    /// CowlPlace at 1.12 put the cabin well forward, and the pillar stays on DoorBack at -0.28.
    /// SideIntake begins at -0.42, behind the door's rear line, so moving the door back by more
    /// than 0.14 would run into it. FrontPlate at 0.27 is level with Intake, which spans 0.225 to
    /// 0.31.
    /// </summary>
    public static BodyShape Wedge { get; } = BodyShapes.Coupe with
    {
        Wheelbase = 2.66f, FrontOverhang = 1.02f, RearOverhang = 0.84f, HalfWidth = 0.985f, Height = 1.15f, Floor = 0.11f,
        WheelRadius = 0.345f, ArchGap = 0.03f, ArchFlare = 0.04f,
        NoseBow = 0.26f, NoseHeight = 0.47f, CowlPlace = 1.12f, CowlHeight = 0.78f, BonnetDome = 0.045f, BonnetCrown = 0.09f,
        NoseEdge = 0.09f, BeltFront = 0.76f, BeltRear = 0.9f, ShoulderFront = 0.6f, ShoulderRear = 0.84f, Undercut = 0.026f,
        BootHeight = 0.93f, BootPlace = -1.5f, TailHeight = 0.91f, TailLip = 0.03f, BackPlace = -1.62f, BackAngle = 16,
        BackBow = 0.3f, RoofPeak = 0.12f, RoofDropRear = 0.05f, ScreenAngle = 21.5f, ScreenEdge = 0.24f,
        CabinTaperRear = 0.2f, Tumblehome = 31,
        DoorFront = 0.9f, DoorBack = -0.28f, WindowEnd = -0.5f, WindowEndSlope = 0.8f, PillarC = 0.2f, Pillars = [-0.28f],
        SideIntake = [(-0.84f, 0.42f), (-0.46f, 0.46f), (-0.42f, 0.62f), (-0.62f, 0.7f), (-0.84f, 0.68f)],
        Nose = [(0.1f, 0.02f), (0.15f, -0.02f), (0.24f, 0.02f), (0.34f, 0), (0.42f, 0.04f), (0.56f, 0.2f)],
        Tail = [(0.12f, 0.2f), (0.3f, 0.05f), (0.44f, 0), (0.56f, 0.02f), (0.62f, 0.06f), (0.78f, 0.06f), (0.9f, 0), (1.05f, 0)],
        HeadLamp = [(0.66f, 0.46f), (0.68f, 0.485f), (1.2f, 0.585f), (1.56f, 0.63f), (1.3f, 0.55f), (0.9f, 0.47f)],
        TailLamp = [(0.3f, 0.765f), (0.3f, 0.79f), (0.9f, 0.81f), (1.14f, 0.82f), (1.06f, 0.74f), (0.7f, 0.755f)],
        Grille = null, Intake = [(-1, 0.225f), (-1, 0.31f), (0.34f, 0.31f), (0.46f, 0.225f)],
        CornerIntake = [(0.62f, 0.225f), (0.68f, 0.34f), (1.1f, 0.39f), (1.06f, 0.225f)],
        Diffuser = [(-1, 0.06f), (-1, 0.38f), (0.56f, 0.38f), (0.72f, 0.32f), (0.9f, 0.28f), (0.92f, 0.06f)],
        FrontPlate = 0.27f, RearPlate = 0.52f,
    };

    /// <summary>
    /// Static members are set before an instance is made through its constructor, so Wedge is ready
    /// when this reads it.
    /// </summary>
    public override BodyShape Shape { get; } = Wedge;

    /// <summary>
    /// The rim leaves 0.345 - 0.285 = 0.06 for the tyre.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.285f, TyreWidth = 0.3f, Spokes = 5, Style = SpokeStyle.Double };

    public override EngineKind Engine => EngineKind.Ten;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Suede, Band = Carbon, Accent = Yellow, Seats = Suede, Gauges = GaugeStyle.Racing, Center = CenterStyle.Switches,
        HasRoundVents = true, HasFlatWheel = true, WheelRim = Suede, DriverTurn = 0.05f, Lining = Suede,
        Hood = new Vector2(0.222f, 0.104f), Console = 0.5f,
    };

    public override void Fit(Fittings fittings)
    {
        // The place, 0.1, is near the middle and within Diffuser, whose top edge runs out to 0.56.
        fittings.AddExhausts(0.05f, 0.1f);
        fittings.AddSplitter(0.02f, Carbon);
    }
}
