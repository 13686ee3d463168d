/*
 * Describes a car as data: a body that starts from BodyShapes.Suv and replaces most of its
 * measures, then wheels, engine and cockpit. The body sits in the static Square so that
 * ThornbackDune can copy it without creating a Thornback. Fit adds the outside parts and reads
 * Wheels for the spare, so the two stay alike.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using Duneshift.Engine;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Thornback: a square-shouldered off-roader with an upright screen.</summary>
internal sealed class Thornback : CarDesign
{
    public override string Name => "Thornback";

    /// <summary>
    /// A change here also reaches ThornbackDune unless that class sets the same measure: it takes
    /// over Wheelbase 2.66 but has its own Height. The points of Nose and Tail start at 0.3, the
    /// same value as Floor, so move the outlines along when the floor moves.
    /// </summary>
    public static BodyShape Square { get; } = BodyShapes.Suv with
    {
        Wheelbase = 2.66f, FrontOverhang = 0.74f, RearOverhang = 0.8f, HalfWidth = 0.94f, Height = 1.84f, Floor = 0.3f,
        WheelRadius = 0.39f, ArchGap = 0.07f, ArchFlare = 0.045f,
        NoseCorner = 0.16f, NoseBow = 0.07f, TailCorner = 0.14f, TailBow = 0.03f, NoseEdge = 0.08f, DeckEdge = 0.1f,
        TailTaper = 0.02f, NoseTaper = 0.025f, BonnetDome = 0.03f, BonnetCrown = 0.02f,
        ShoulderFront = 1.08f, ShoulderRear = 1.1f, ShoulderLean = 0.5f, SillTuck = 0.05f, NoseHeight = 1.06f,
        CowlHeight = 1.19f, CowlPlace = 0.78f,
        BeltFront = 1.13f, BeltRear = 1.15f, ScreenAngle = 56, ScreenBow = 0.08f, ScreenEdge = 0.16f, BackAngle = 82,
        BackPlace = -2.06f, BackBow = 0.03f, RoofPeak = -0.5f, RoofDropFront = 0.02f, RoofDropRear = 0.015f,
        RoofEdge = 0.12f, RoofCrown = 0.03f, Tumblehome = 8, CabinInset = 0.05f, WindowEnd = -1.78f, WindowEndSlope = 0,
        PillarC = 0.12f, DoorFront = 0.7f, DoorBack = -0.24f, RearDoorBack = -1.06f, Pillars = [-0.24f, -1.08f],
        Nose = [(0.3f, 0.08f), (0.44f, 0), (0.66f, 0), (0.72f, 0.03f), (1.1f, 0.03f)],
        Tail = [(0.3f, 0.08f), (0.44f, 0), (0.62f, 0), (0.68f, 0.04f), (1.3f, 0.04f)],
        HeadLamp = [(0.58f, 0.86f), (0.58f, 1.02f), (0.8f, 1.02f), (0.8f, 0.86f)],
        TailLamp = [(0.74f, 0.86f), (0.74f, 1.1f), (0.9f, 1.1f), (0.9f, 0.86f)],
        Grille = [(-1, 0.82f), (-1, 1.02f), (0.5f, 1.02f), (0.5f, 0.82f)],
        Intake = [(-1, 0.45f), (-1, 0.56f), (0.5f, 0.56f), (0.5f, 0.45f)], CornerIntake = null,
        FrontPlate = 0.64f, RearPlate = 0.56f, RearPlateAside = -0.53f,
    };

    /// <summary>
    /// The same object as Square, not a copy.
    /// </summary>
    public override BodyShape Shape { get; } = Square;

    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.22f, TyreWidth = 0.26f, Spokes = 6 };

    public override EngineKind Engine => EngineKind.Six;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Paint, Accent = Aluminium, Seats = TanLeather, Center = CenterStyle.Pods, HasRoundVents = true,
        Metal = Aluminium, Hood = new Vector2(0.205f, 0.12f), Wrap = 0.02f, Console = 0.56f, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddRoofRack(2);
        // Takes the car's own wheel design, so new rims or tyres show on the spare as well. It
        // sits on the middle line at z -2.28, further back than BackPlace at -2.06.
        fittings.AddSpareWheel(Wheels, new Vector3(0, 0.98f, -2.28f), Maths.Euler(0, 90, 0));
    }
}
