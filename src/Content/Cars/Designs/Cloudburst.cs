/*
 * Describes one car as data: a pickup preset with changed measures, plus wheels, engine, cockpit
 * and extra parts. The shape, wheels and cockpit are built once per instance and then reused,
 * while Fit adds its parts to the Fittings object it is given. Several measures depend on each
 * other across these members, so a change to one often needs a second.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Cars.Cockpits;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Designs;

/// <summary>Cloudburst: a low, wide sports pickup with a covered bed.</summary>
internal sealed class Cloudburst : CarDesign
{
    public override string Name => "Cloudburst";

    /// <summary>
    /// What is not listed keeps the pickup preset's value, so a feature to be dropped needs an
    /// explicit null, as with RearDoorBack. BedFront is null because the bed is covered; Packrat,
    /// with an open bed, gives a number. Pillars repeats DoorBack, -0.42, and the two should move
    /// together. FrontPlate at 0.5 sits midway between the top of Intake, 0.44, and the bottom of
    /// Grille, 0.56.
    /// </summary>
    public override BodyShape Shape { get; } = BodyShapes.Pickup with
    {
        Wheelbase = 3.1f, FrontOverhang = 0.9f, RearOverhang = 1.06f, HalfWidth = 1, Height = 1.55f, Floor = 0.2f,
        WheelRadius = 0.392f, ArchGap = 0.045f, ArchFlare = 0.065f, HasCladding = false, ArchDepth = 0.5f,
        NoseCorner = 0.32f, NoseBow = 0.16f, NoseHeight = 0.86f, CowlHeight = 1.06f, CowlPlace = 0.92f, BonnetBulge = 0.03f,
        BeltFront = 1.02f, BeltRear = 1.08f, ShoulderFront = 0.86f, ShoulderRear = 1, Undercut = 0.032f,
        ScreenAngle = 29, RoofPeak = 0, RoofDropRear = 0.06f, BackPlace = -1.14f, BackAngle = 40, BootPlace = -1.5f,
        BootHeight = 1.08f, TailHeight = 1.08f, TailLip = 0.03f, BedFront = null, CabinEnd = 0.9f,
        Tumblehome = 22, CabinTaperRear = 0.06f, WindowEnd = -0.9f, WindowEndSlope = 0.5f, DoorFront = 0.8f,
        DoorBack = -0.42f, RearDoorBack = null, Pillars = [-0.42f],
        Nose = [(0.2f, 0.06f), (0.32f, 0), (0.56f, 0), (0.7f, 0.02f), (0.9f, 0.1f)],
        Tail = [(0.2f, 0.12f), (0.34f, 0), (0.56f, 0), (0.62f, 0.04f), (0.98f, 0.04f), (1.1f, 0)],
        HeadLamp = [(0.62f, 0.7f), (0.62f, 0.77f), (1.16f, 0.84f), (1.3f, 0.82f), (1.1f, 0.72f)],
        TailLamp = [(0.86f, 0.62f), (0.86f, 1), (0.94f, 1), (0.94f, 0.62f)],
        Grille = [(-1, 0.56f), (-1, 0.78f), (0.52f, 0.78f), (0.44f, 0.56f)],
        Intake = [(-1, 0.32f), (-1, 0.44f), (0.5f, 0.44f), (0.56f, 0.32f)],
        CornerIntake = [(0.72f, 0.34f), (0.76f, 0.56f), (1.06f, 0.58f), (1.02f, 0.34f)],
        Diffuser = [(-1, 0.12f), (-1, 0.44f), (0.6f, 0.44f), (0.8f, 0.36f), (0.95f, 0.34f), (0.95f, 0.12f)],
        FrontPlate = 0.5f, RearPlate = 0.74f,
    };

    /// <summary>
    /// RimRadius must stay below the shape's WheelRadius: 0.392 - 0.3 leaves 0.092 for the tyre.
    /// </summary>
    public override WheelDesign Wheels { get; } = new() { RimRadius = 0.3f, TyreWidth = 0.31f, Spokes = 6, Style = SpokeStyle.Double,
        IsDark = true };

    public override EngineKind Engine => EngineKind.SixTurbo;

    public override CockpitDesign Cockpit { get; } = new()
    {
        Pad = Leather, Band = DarkRim, Accent = NightLight, Seats = GreyCloth, Gauges = GaugeStyle.Display,
        Center = CenterStyle.Tablet, HasFlatWheel = true, Console = 0.56f, Lining = Suede, HoodStyle = HoodStyle.Box,
    };

    public override void Fit(Fittings fittings)
    {
        fittings.AddSideExhausts();
        fittings.AddSplitter(0.03f, Carbon);
        // The bar's place, -1.42, falls between BackPlace at -1.14 and BootPlace at -1.5.
        fittings.AddRollBar(-1.42f, 0);
    }
}
