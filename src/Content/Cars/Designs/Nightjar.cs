/*
 * Describes one car as a shortened coupe preset with its own wheels, engine and cockpit. The
 * rounded look comes from large corner and bow values in the shape, and the single part that Fit
 * adds is the exhaust.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Nightjar: a small coupe for two with a round tail.</summary>
internal sealed class Nightjar : CarDesign
{
    public override string Name => "Nightjar";

    /// <summary>
    /// Wheelbase and overhangs add up to 2.38 + 0.8 + 0.74 = 3.92. Grille is null because an
    /// omitted one would come from the preset. The first numbers in Tail rise from 0.12 to 0.95,
    /// and a new point belongs in that order. Pillars and DoorBack share -0.56 and move together.
    /// RearPlate at 0.52 stays below the tail lamp strip, which starts at 0.69.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Coupe with
    {
        Wheelbase = 2.38f, FrontOverhang = 0.8f, RearOverhang = 0.74f, HalfWidth = 0.88f, Height = 1.23f, WheelRadius = 0.322f,
        NoseBow = 0.28f, NoseCorner = 0.5f, TailCorner = 0.52f, TailBow = 0.3f, BonnetDome = 0.08f, NoseHeight = 0.6f,
        CowlPlace = 0.62f, CowlHeight = 0.87f,
        BootHeight = 0.93f, TailHeight = 0.86f, BootPlace = -1.5f, TailLip = 0.01f, TailEdge = 0.16f, BackPlace = -1.62f,
        BackAngle = 23, RoofPeak = -0.2f, RoofDropRear = 0.09f, RoofCrown = 0.1f, RoofEdge = 0.26f,
        ScreenAngle = 30, ShoulderSharpness = 0.03f, ShoulderRear = 0.8f, DoorFront = 0.54f, DoorBack = -0.56f,
        WindowEnd = -0.86f, Pillars = [-0.56f],
        Tail = [(0.12f, 0.2f), (0.3f, 0.05f), (0.48f, 0), (0.62f, 0.01f), (0.76f, 0.05f), (0.95f, 0.14f)],
        HeadLamp = [(0.6f, 0.57f), (0.62f, 0.66f), (0.74f, 0.71f), (0.9f, 0.7f), (0.94f, 0.62f), (0.82f, 0.56f)],
        TailLamp = [(-1, 0.69f), (-1, 0.715f), (0.8f, 0.715f), (1.1f, 0.7f), (0.8f, 0.69f)],
        Grille = null, Intake = [(-1, 0.26f), (-1, 0.4f), (0.4f, 0.4f), (0.5f, 0.33f), (0.46f, 0.26f)], RearPlate = 0.52f,
    };

    /// <summary>
    /// The tyre is left 0.322 - 0.25 = 0.072 of height.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.25f, TyreWidth = 0.225f, Spokes = 5 };

    public override EngineKind Engine => EngineKind.FourTurbo;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Copper, Accent = Copper, Seats = Cream, Gauges = GaugeStyle.Racing, Center = CenterStyle.Radio,
        HasRoundVents = true, Metal = Copper, DriverTurn = 0.04f, HoodStyle = HoodStyle.Pods,
    };

    /// <summary>
    /// The small second number, 0.12, puts the exhaust close to the middle.
    /// </summary>
    public override void Fit(Fittings fittings) => fittings.AddExhausts(0.036f, 0.12f);
}
