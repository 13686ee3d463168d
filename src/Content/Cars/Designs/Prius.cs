/*
 * Describes one small car through a hatch preset, wheels, engine, cockpit and a single exhaust
 * call. Its round lamps are not typed out point by point: the shape calls Round, which works out
 * each outline while the instance is being created.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Thimble: a small round hatchback with cheerful lamps and slightly worn seats.</summary>
internal sealed class Prius : CarDesign
{
    /// <summary>
    /// Callers read this name and not the Thimble of the summary.
    /// </summary>
    public override string Name => "Prius";

    /// <summary>
    /// Both lamps come from Round, the first slightly wider than high and the second a true circle.
    /// RearDoorBack is null, so there is one door a side, ending at the pillar at -0.44.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Hatch with
    {
        Wheelbase = 2.36f, FrontOverhang = 0.68f, RearOverhang = 0.58f, HalfWidth = 0.83f, Height = 1.5f, WheelRadius = 0.3f,
        ArchFlare = 0.03f,
        NoseBow = 0.3f, NoseCorner = 0.5f, TailCorner = 0.46f, TailBow = 0.2f, NoseHeight = 0.76f, CowlHeight = 0.99f,
        CowlPlace = 0.86f, BonnetDome = 0.085f, BonnetRidge = 0,
        BackPlace = -1.72f, BackAngle = 62, BootPlace = -1.6f, RoofPeak = -0.22f, RoofDropRear = 0.09f, RoofCrown = 0.1f,
        RoofEdge = 0.26f, ScreenAngle = 37,
        ShoulderFront = 0.8f, ShoulderRear = 0.88f, ShoulderSharpness = 0.04f, Undercut = 0.008f, Tumblehome = 19,
        WindowEnd = -1.22f, PillarC = 0.16f,
        DoorFront = 0.7f, DoorBack = -0.44f, RearDoorBack = null, Pillars = [-0.44f],
        HeadLamp = Round(0.66f, 0.71f, 0.1f, 0.095f), TailLamp = Round(0.72f, 0.86f, 0.085f, 0.085f),
        Grille = [(-1, 0.6f), (-1, 0.64f), (0.26f, 0.655f), (0.3f, 0.63f), (0.22f, 0.6f)],
        Intake = [(-1, 0.3f), (-1, 0.43f), (0.36f, 0.43f), (0.44f, 0.36f), (0.4f, 0.3f)], CornerIntake = null,
        FrontPlate = 0.5f, RearPlate = 0.72f,
    };

    /// <summary>
    /// Style is set without Spokes, whose value stays the default of WheelDesign.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.2f, TyreWidth = 0.185f, Style = SpokeStyle.Steel };

    public override EngineKind Engine => EngineKind.Three;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Paint, Accent = Cyan, Seats = OliveCloth, HasRoundVents = true, Metal = Aluminium, Center = CenterStyle.Radio,
        WheelSpokes = 2, Hood = new Vector2(0.21f, 0.124f), HoodStyle = HoodStyle.Pods,
    };

    public override void Fit(Fittings fittings) => fittings.AddExhausts(0.022f, 0.45f);

    /// <summary>
    /// Gives 16 points around an ellipse, where width and height are measured from the centre, so
    /// 0.1 makes a lamp 0.2 wide. For the head lamp, i = 0 gives (0.76, 0.71) and i = 4 gives about
    /// (0.66, 0.805). The last point stops one step before the first, so no corner is repeated.
    /// </summary>
    private static (float, float)[] Round(float x, float y, float width, float height) =>
    [
        .. Enumerable.Range(0, 16).Select(i => (x + width * MathF.Cos(i * MathF.Tau / 16), y + height * MathF.Sin(i * MathF.Tau / 16))),
    ];
}
