/*
 * Describes one electric car as a smoothed sedan preset with wheels and cockpit to suit. It does
 * not override Fit, so what the base class does there applies and no exhaust is asked for here.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Stillwater: a smooth electric saloon without a grille.</summary>
internal sealed class Stillwater : CarDesign
{
    public override string Name => "Stillwater";

    /// <summary>
    /// HeadLamp and TailLamp both start at -1, across the middle, and so run as thin unbroken
    /// strips; the front one is 0.604 - 0.588 = 0.016 high there. Grille and CornerIntake are null
    /// to drop what the preset may bring. The doors divide at -0.16, where the pillar stands too,
    /// giving a front door 1.08 long and a rear one 0.96 long.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Sedan with
    {
        Wheelbase = 3, FrontOverhang = 0.84f, RearOverhang = 0.98f, HalfWidth = 0.95f, Height = 1.39f, Floor = 0.14f,
        WheelRadius = 0.36f, ArchGap = 0.03f, ArchFlare = 0.03f,
        NoseBow = 0.27f, NoseCorner = 0.55f, NoseEdge = 0.24f, NoseHeight = 0.67f, CowlPlace = 1.16f, CowlHeight = 0.89f,
        BonnetDome = 0.06f, BonnetRidge = 0, BeltFront = 0.88f, BeltRear = 0.98f,
        ShoulderFront = 0.74f, ShoulderRear = 0.88f, ShoulderSharpness = 0.05f, Undercut = 0.012f, ScreenAngle = 22,
        BackAngle = 17, BackPlace = -2.06f, BackBow = 0.2f, BootPlace = -2.04f, BootHeight = 0.98f, TailHeight = 0.95f,
        RoofPeak = -0.16f, RoofDropFront = 0.07f, RoofDropRear = 0.1f, CabinTaperRear = 0.18f, CabinEnd = 0.18f,
        TailLip = 0.02f, DoorFront = 0.92f, DoorBack = -0.16f, RearDoorBack = -1.12f, Pillars = [-0.16f], WindowEnd = -1.5f,
        WindowEndSlope = 0.9f, PillarC = 0.1f,
        HeadLamp = [(-1, 0.588f), (-1, 0.604f), (0.8f, 0.63f), (1.3f, 0.68f), (1.36f, 0.672f), (0.8f, 0.606f)],
        TailLamp = [(-1, 0.822f), (-1, 0.84f), (0.8f, 0.85f), (1.3f, 0.875f), (1.3f, 0.862f), (0.8f, 0.826f)],
        Grille = null, Intake = [(-1, 0.26f), (-1, 0.31f), (0.6f, 0.31f), (0.68f, 0.26f)], CornerIntake = null,
        FrontPlate = 0.42f, RearPlate = 0.62f,
    };

    /// <summary>
    /// The wheel leaves 0.36 - 0.292 = 0.068 for the tyre.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.292f, TyreWidth = 0.25f, Spokes = 12, Style = SpokeStyle.Disc };

    public override EngineKind Engine => EngineKind.Electric;

    /// <summary>
    /// Cream is named for four separate surfaces, so a change of colour has to be made in each.
    /// </summary>
    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Cream, Lower = Cream, Band = Aluminium, Accent = NightLight, Seats = Cream, Gauges = GaugeStyle.Display,
        Center = CenterStyle.Tablet, WheelSpokes = 2, HasFlatWheel = true, Lining = Cream, Hood = new Vector2(0.2f, 0.118f),
        Console = 0.44f, HoodStyle = HoodStyle.Box,
    };
}
