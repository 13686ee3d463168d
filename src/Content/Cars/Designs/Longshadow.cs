/*
 * Describes one car as a sedan preset stretched into an estate, together with its wheels, engine,
 * cockpit and roof rails. The body comes from numbers alone, while Fit adds the separate parts to
 * the caller's Fittings object.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Longshadow: a low, long estate with a falling roof line.</summary>
internal sealed class Longshadow : CarDesign
{
    public override string Name => "Longshadow";

    /// <summary>
    /// BackPlace and BootPlace are both -2.3, which leaves no boot deck behind the rear window;
    /// shift them together to keep the estate form. Pillars holds two places: the first equals
    /// DoorBack, and the second, -1.2, stands 0.06 behind RearDoorBack. WindowEnd at -1.98 leaves
    /// side glass behind that second pillar. TailLamp starts at -1, across the middle, so it reads
    /// as one unbroken strip.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Sedan with
    {
        Wheelbase = 2.96f, FrontOverhang = 0.86f, RearOverhang = 1.06f, HalfWidth = 0.935f, Height = 1.37f, Floor = 0.14f,
        WheelRadius = 0.352f, ArchGap = 0.034f, ArchFlare = 0.03f,
        NoseHeight = 0.67f, CowlPlace = 0.86f, CowlHeight = 0.9f, BeltFront = 0.88f, BeltRear = 1, ShoulderFront = 0.73f,
        ShoulderRear = 0.9f, Undercut = 0.026f,
        BackAngle = 36, BackPlace = -2.3f, BackBow = 0.14f, BootHeight = 1.01f, BootPlace = -2.3f, TailHeight = 0.99f,
        CabinEnd = 0.05f, RoofPeak = -0.05f, RoofDropRear = 0.06f, ScreenAngle = 26, TailEdge = 0.1f, TailLip = 0,
        CabinTaperRear = 0.12f, WindowEnd = -1.98f, WindowEndSlope = 0.9f, PillarC = 0.16f, DoorBack = -0.24f,
        RearDoorBack = -1.14f, Pillars = [-0.24f, -1.2f], DoorFront = 0.76f,
        TailLamp = [(-1, 0.835f), (-1, 0.865f), (0.55f, 0.88f), (0.95f, 0.91f), (1.3f, 0.91f), (1.16f, 0.84f), (0.88f, 0.8f), (0.62f, 0.81f)],
        HeadLamp = [(0.5f, 0.57f), (0.6f, 0.63f), (1.1f, 0.7f), (1.36f, 0.71f), (1.2f, 0.64f), (0.8f, 0.575f)],
        Grille = [(-1, 0.42f), (-1, 0.62f), (0.42f, 0.62f), (0.5f, 0.5f), (0.4f, 0.42f)], RearPlate = 0.68f,
    };

    /// <summary>
    /// The rim leaves 0.352 - 0.28 = 0.072 for the tyre.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.28f, TyreWidth = 0.255f, Spokes = 5, Style = SpokeStyle.Double };

    public override EngineKind Engine => EngineKind.Six;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Band = Wood, Accent = Chrome, Seats = TanLeather, Lower = TanLeather, Gauges = GaugeStyle.Display,
        Center = CenterStyle.Tablet, WheelSpokes = 3, Lining = Cream, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddRoofRails(Chrome);
        fittings.AddExhausts(0.036f, 0.6f);
    }
}
