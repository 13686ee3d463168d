/*
 * Describes one car as a hatch preset made lower and wider, with wheels, engine, cockpit and trim
 * of its own. Creating the instance fixes the data; Fit then adds the spoiler, exhausts and
 * splitter to whatever Fittings object it is passed.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Skitter: a hot hatch on big wheels.</summary>
internal sealed class Skitter : CarDesign
{
    public override string Name => "Skitter";

    /// <summary>
    /// Wheelbase and overhangs make 2.58 + 0.78 + 0.66 = 4.02. The door is 1.22 long, from 0.72 to
    /// -0.5, and the pillar shares its rear line. FrontPlate at 0.5 sits in the bar of 0.08 between
    /// Intake, ending at 0.48, and Grille, starting at 0.56, so neither can grow much. RearPlate is
    /// not listed and follows the preset.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Hatch with
    {
        Wheelbase = 2.58f, FrontOverhang = 0.78f, RearOverhang = 0.66f, HalfWidth = 0.905f, Height = 1.39f, Floor = 0.14f,
        WheelRadius = 0.338f, ArchGap = 0.03f, ArchFlare = 0.042f,
        NoseHeight = 0.7f, CowlHeight = 0.95f, BeltFront = 0.91f, BeltRear = 1.01f, ShoulderFront = 0.76f,
        ShoulderRear = 0.94f, Undercut = 0.026f,
        BackAngle = 50, BackPlace = -1.84f, RoofPeak = -0.16f, RoofDropRear = 0.075f, ScreenAngle = 28, WindowEnd = -1.12f,
        WindowEndSlope = 0.7f, PillarC = 0.22f,
        DoorFront = 0.72f, DoorBack = -0.5f, RearDoorBack = null, Pillars = [-0.5f], HasDarkRoof = true,
        HeadLamp = [(0.5f, 0.6f), (0.56f, 0.66f), (1.06f, 0.755f), (1.3f, 0.77f), (1.12f, 0.67f), (0.8f, 0.61f)],
        TailLamp = [(0.5f, 0.86f), (0.54f, 0.95f), (0.98f, 0.985f), (1.2f, 0.97f), (1.02f, 0.88f), (0.74f, 0.82f)],
        Grille = [(-1, 0.56f), (-1, 0.64f), (0.46f, 0.64f), (0.4f, 0.56f)],
        Intake = [(-1, 0.26f), (-1, 0.48f), (0.42f, 0.48f), (0.58f, 0.34f), (0.56f, 0.26f)],
        CornerIntake = [(0.74f, 0.28f), (0.76f, 0.46f), (1.02f, 0.5f), (1, 0.27f)],
        Diffuser = [(-1, 0.1f), (-1, 0.44f), (0.54f, 0.44f), (0.7f, 0.36f), (0.86f, 0.32f), (0.86f, 0.1f)], FrontPlate = 0.5f,
    };

    /// <summary>
    /// Only 0.338 - 0.275 = 0.063 is left for the tyre.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.275f, TyreWidth = 0.235f, Spokes = 10, IsDark = true };

    public override EngineKind Engine => EngineKind.FourTurbo;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Carbon, Accent = RedLeather, Seats = Suede, Gauges = GaugeStyle.Racing, Center = CenterStyle.Tablet,
        HasRoundVents = true, HasFlatWheel = true, WheelRim = Suede, Lining = Suede,
    };

    public override void Fit(Fittings fittings)
    {
        // Gloss matches the splitter below, so change the finish in both calls.
        fittings.AddRoofSpoiler(0.26f, Gloss);
        fittings.AddExhausts(0.045f, 0.56f);
        fittings.AddSplitter(0.02f, Gloss);
    }
}
