/*
 * Holds the measurements from which BodyShell cuts a car's surface: places along the car, heights,
 * angles and the outlines of lamps and openings. Places are Z values that grow towards the front,
 * heights are Y above the ground, and X runs from the middle plane to the side. Each shape but the
 * first copies another one and replaces some numbers, so what it leaves out follows its base. The
 * initializers run from top to bottom, so a base has to stand above the shapes that copy it.
 */
namespace Duneshift.Content.Cars.Bodies;

/// <summary>Basic bodies; each car changes a few numbers of one of them.</summary>
internal static class BodyShapes
{
    /// <summary>
    /// Consists of BodyShape's own defaults. Changing one of them reaches each shape here that
    /// doesn't replace it, also at second hand: through Hatch to CityCar, through Van to Minibus
    /// and through Bus to LorryCab. It has to stay first, since the initializers below read it
    /// while the class is being set up.
    /// </summary>
    public static BodyShape Sedan { get; } = new();

    /// <summary>
    /// CabinEnd below 0.1 makes BodyShell cut a tailgate that includes the rear window; its lower
    /// edge lies 0.13 under RearPlate, here at 0.61. Grille and Intake start at X = -1 because only
    /// the right half of the car is modelled: an outline ending at 0 would get a rim along the
    /// middle. The head lamp's first number is measured round the corner, as X plus the distance
    /// behind the front, and may therefore exceed HalfWidth. Its largest, 1.26 at height 0.8, is
    /// where the front bumper's gap begins.
    /// </summary>
    public static BodyShape Hatch { get; } = Sedan with
    {
        Wheelbase = 2.64f, FrontOverhang = 0.8f, RearOverhang = 0.7f, HalfWidth = 0.9f, Height = 1.46f, WheelRadius = 0.332f,
        CowlPlace = 0.93f, CowlHeight = 0.99f, NoseHeight = 0.735f, BeltFront = 0.95f, BeltRear = 1.02f,
        BootHeight = 1.03f, TailHeight = 1.02f, BootPlace = -1.8f, TailLip = 0, TailEdge = 0.12f,
        BackPlace = -1.93f, BackAngle = 58, BackBow = 0.1f, RoofPeak = -0.3f, RoofDropRear = 0.055f, ScreenAngle = 29,
        CabinEnd = 0.03f, Tumblehome = 22, CabinTaperRear = 0.07f, WindowEnd = -1.36f, PillarC = 0.2f,
        DoorFront = 0.76f, RearDoorBack = -1.06f, ShoulderFront = 0.79f, ShoulderRear = 0.93f,
        Tail = [(0.15f, 0.13f), (0.33f, 0.03f), (0.52f, 0), (0.62f, 0.01f), (0.7f, 0.05f), (0.85f, 0.05f), (1.1f, 0.07f)],
        HeadLamp = [(0.52f, 0.66f), (0.56f, 0.72f), (1.08f, 0.8f), (1.26f, 0.8f), (1.1f, 0.7f), (0.8f, 0.65f)],
        TailLamp = [(0.55f, 0.86f), (0.58f, 0.97f), (0.98f, 1), (1.14f, 0.99f), (1.02f, 0.9f), (0.88f, 0.83f)],
        Grille = [(-1, 0.6f), (-1, 0.7f), (0.5f, 0.7f), (0.46f, 0.62f), (0.4f, 0.6f)],
        Intake = [(-1, 0.28f), (-1, 0.5f), (0.44f, 0.5f), (0.52f, 0.4f), (0.54f, 0.28f)],
        FrontPlate = 0.53f, RearPlate = 0.74f,
    };

    /// <summary>
    /// Two doors: RearDoorBack is null, so no second door is cut, and the only pillar stands just
    /// behind DoorBack. CabinEnd of 0.22 is above the limit for a tailgate, which leaves a boot lid
    /// behind BackPlace. WindowEndSlope moves the end of the side window forwards with height: 0.2
    /// above BeltFront it lies at -0.98 + 0.2 * 0.9 = -0.8. Front intakes are cut off below Floor +
    /// 0.112 = 0.237, only just under their lower edge of 0.24, so raising Floor means raising them
    /// too.
    /// </summary>
    public static BodyShape Coupe { get; } = Sedan with
    {
        Wheelbase = 2.62f, FrontOverhang = 0.9f, RearOverhang = 0.86f, HalfWidth = 0.95f, Height = 1.265f, Floor = 0.125f,
        WheelRadius = 0.348f, ArchGap = 0.034f, ArchFlare = 0.036f,
        CowlPlace = 0.74f, CowlHeight = 0.885f, NoseHeight = 0.6f, BonnetRidge = 0.02f, BonnetCrown = 0.075f,
        BeltFront = 0.845f, BeltRear = 0.93f, BootHeight = 0.985f, TailHeight = 0.965f, BootPlace = -1.75f, TailLip = 0.034f,
        TailEdge = 0.05f,
        BackPlace = -1.86f, BackAngle = 18.5f, BackBow = 0.25f, RoofPeak = -0.22f, RoofDropRear = 0.045f, ScreenAngle = 25,
        Tumblehome = 29, CabinInset = 0.1f, CabinTaperRear = 0.17f, CabinEnd = 0.22f, WindowEnd = -0.98f, WindowEndSlope = 0.9f,
        PillarC = 0.16f,
        DoorFront = 0.64f, DoorBack = -0.62f, RearDoorBack = null, Pillars = [-0.66f],
        ShoulderFront = 0.69f, ShoulderRear = 0.85f, Undercut = 0.028f,
        Nose = [(0.1f, 0.03f), (0.16f, -0.01f), (0.26f, 0.03f), (0.42f, 0.01f), (0.52f, 0.04f), (0.66f, 0.16f)],
        Tail = [(0.12f, 0.16f), (0.3f, 0.04f), (0.46f, 0), (0.56f, 0.02f), (0.64f, 0.07f), (0.8f, 0.07f), (0.95f, 0.01f), (1.05f, 0)],
        HeadLamp = [(0.6f, 0.555f), (0.66f, 0.6f), (1.14f, 0.685f), (1.36f, 0.7f), (1.22f, 0.635f), (0.85f, 0.565f)],
        TailLamp = [(-1, 0.8f), (-1, 0.835f), (0.7f, 0.845f), (1.18f, 0.87f), (1.08f, 0.8f), (0.72f, 0.79f)],
        Grille = [(-1, 0.4f), (-1, 0.47f), (0.5f, 0.47f), (0.42f, 0.4f)],
        Intake = [(-1, 0.24f), (-1, 0.36f), (0.44f, 0.36f), (0.58f, 0.3f), (0.6f, 0.24f)],
        CornerIntake = [(0.7f, 0.24f), (0.72f, 0.36f), (1.06f, 0.42f), (1.02f, 0.24f)],
        Diffuser = [(-1, 0.08f), (-1, 0.36f), (0.5f, 0.36f), (0.66f, 0.31f), (0.84f, 0.27f), (0.86f, 0.08f)],
        FrontPlate = 0.35f, RearPlate = 0.655f,
    };

    /// <summary>
    /// The pillars repeat DoorBack and RearDoorBack, so that the bars in the glass meet the gaps of
    /// the doors; move them together. As WindowEndSlope is above zero, pillars and the edge between
    /// the doors also lean back by 0.12 per unit of height over BeltFront. HasCladding turns paint
    /// into trim around the arches and below Floor + 0.16, here 0.41.
    /// </summary>
    public static BodyShape Suv { get; } = Sedan with
    {
        Wheelbase = 2.82f, FrontOverhang = 0.86f, RearOverhang = 0.9f, HalfWidth = 0.955f, Height = 1.69f, Floor = 0.25f,
        WheelRadius = 0.375f, ArchGap = 0.055f, HasCladding = true,
        CowlPlace = 0.97f, CowlHeight = 1.155f, NoseHeight = 0.96f, NoseCorner = 0.3f, NoseBow = 0.15f,
        BeltFront = 1.09f, BeltRear = 1.16f, BootHeight = 1.17f, TailHeight = 1.16f, BootPlace = -1.95f, TailLip = 0, TailEdge = 0.12f,
        BackPlace = -2.16f, BackAngle = 60, BackBow = 0.1f, RoofPeak = -0.4f, RoofDropFront = 0.06f, RoofDropRear = 0.06f, ScreenAngle = 33,
        CabinEnd = 0.03f, Tumblehome = 19, CabinTaperRear = 0.05f, WindowEnd = -1.66f, WindowEndSlope = 0.15f, PillarC = 0.16f,
        DoorFront = 0.8f, DoorBack = -0.22f, RearDoorBack = -1.12f, Pillars = [-0.22f, -1.12f], ShoulderFront = 0.93f, ShoulderRear = 1.03f,
        Nose = [(0.25f, 0.13f), (0.4f, 0.02f), (0.6f, 0), (0.85f, 0.02f), (1, 0.06f)],
        Tail = [(0.25f, 0.14f), (0.42f, 0.02f), (0.62f, 0), (0.74f, 0.01f), (0.82f, 0.05f), (1, 0.05f), (1.2f, 0.07f)],
        HeadLamp = [(0.56f, 0.82f), (0.56f, 0.9f), (1.1f, 0.93f), (1.26f, 0.93f), (1.12f, 0.85f), (0.9f, 0.81f)],
        TailLamp = [(-1, 0.985f), (-1, 1.025f), (0.6f, 1.03f), (1.12f, 1.08f), (1.16f, 1.06f), (1.02f, 0.95f), (0.7f, 0.95f), (0.6f, 0.985f)],
        Grille = [(-1, 0.62f), (-1, 0.9f), (0.46f, 0.9f), (0.46f, 0.72f), (0.36f, 0.62f)],
        Intake = [(-1, 0.38f), (-1, 0.47f), (0.46f, 0.47f), (0.56f, 0.43f), (0.58f, 0.38f)],
        CornerIntake = [(0.68f, 0.46f), (0.68f, 0.6f), (0.98f, 0.66f), (0.96f, 0.44f)],
        Diffuser = [(-1, 0.18f), (-1, 0.54f), (0.62f, 0.54f), (0.74f, 0.48f), (1.3f, 0.46f), (1.3f, 0.18f)],
        FrontPlate = 0.555f, RearPlate = 0.86f,
    };

    /// <summary>
    /// BedFront opens the bed behind the cab and gives it a liner of trim. It also keeps the finer
    /// grid for a plain body, and together with CabinEnd of 0.6 it prevents the gaps of both
    /// tailgate and boot lid: with CabinEnd below 0.1 a tailgate would be cut in spite of the bed.
    /// On a plain body the normals of the bed's rear wall are levelled between RearPlate + 0.1 =
    /// 0.66 and BootHeight = 1.22.
    /// </summary>
    public static BodyShape Pickup { get; } = Sedan with
    {
        Wheelbase = 3.28f, FrontOverhang = 0.92f, RearOverhang = 1.2f, HalfWidth = 0.965f, Height = 1.83f, Floor = 0.3f,
        WheelRadius = 0.4f, ArchGap = 0.07f, ArchFlare = 0.04f, ArchDepth = 0.6f, HasCladding = true,
        CowlPlace = 1.12f, CowlHeight = 1.24f, NoseHeight = 1.08f, NoseCorner = 0.24f, NoseBow = 0.1f, TailCorner = 0.12f,
        TailBow = 0.02f, TailTaper = 0.02f,
        BeltFront = 1.17f, BeltRear = 1.2f, BootHeight = 1.22f, TailHeight = 1.22f, BootPlace = -1.2f, TailLip = 0, TailEdge = 0.05f,
        DeckEdge = 0.12f, BootCrown = 0,
        BackPlace = -0.98f, BackAngle = 78, BackBow = 0.05f, RoofPeak = 0.1f, RoofDropRear = 0.04f, ScreenAngle = 35, ScreenEdge = 0.18f,
        CabinEnd = 0.6f, Tumblehome = 15, CabinTaperRear = 0, WindowEnd = -0.88f, WindowEndSlope = 0, PillarC = 0.13f,
        DoorFront = 0.98f, DoorBack = 0.05f, RearDoorBack = -0.84f, Pillars = [0.05f], ShoulderFront = 1.02f, ShoulderRear = 1.08f,
        BedFront = -1.12f,
        Nose = [(0.3f, 0.1f), (0.45f, 0), (0.66f, 0), (0.76f, 0.03f), (1.1f, 0.05f)],
        Tail = [(0.3f, 0.1f), (0.46f, 0), (0.64f, 0), (0.7f, 0.05f), (0.8f, 0.06f), (1.2f, 0.05f)],
        HeadLamp = [(0.62f, 0.84f), (0.62f, 1), (1.1f, 1.01f), (1.14f, 0.98f), (1.08f, 0.84f)],
        TailLamp = [(0.8f, 0.84f), (0.8f, 1.14f), (1.02f, 1.14f), (1.02f, 0.84f)],
        Grille = [(-1, 0.72f), (-1, 1), (0.54f, 1), (0.54f, 0.78f), (0.46f, 0.72f)],
        Intake = [(-1, 0.43f), (-1, 0.52f), (0.5f, 0.52f), (0.56f, 0.43f)],
        CornerIntake = [(0.7f, 0.48f), (0.7f, 0.6f), (0.94f, 0.62f), (0.94f, 0.48f)],
        Diffuser = [(-1, 0.2f), (-1, 0.68f), (0.9f, 0.68f), (1.3f, 0.66f), (1.3f, 0.2f)],
        FrontPlate = 0.62f, RearPlate = 0.56f,
    };

    /// <summary>
    /// The side glass stops at 0.55, before the door's rear edge at 0.45, so the flank behind the
    /// door stays closed and needs no pillars. WindowEndSlope of zero keeps that edge upright. The
    /// diffuser reaches to X = 1.3, beyond HalfWidth, so the trim runs on round the corner of the
    /// tail rather than ending on it.
    /// </summary>
    public static BodyShape Van { get; } = Sedan with
    {
        Wheelbase = 3.3f, FrontOverhang = 0.96f, RearOverhang = 1.02f, HalfWidth = 0.99f, Height = 2.28f, Floor = 0.24f,
        WheelRadius = 0.345f, ArchGap = 0.055f, ArchFlare = 0.02f,
        CowlPlace = 1.62f, CowlHeight = 1.28f, NoseHeight = 0.98f, NoseCorner = 0.34f, NoseBow = 0.16f, TailCorner = 0.1f,
        TailBow = 0.01f, TailTaper = 0.02f, BonnetRidge = 0.01f,
        BeltFront = 1.2f, BeltRear = 1.22f, BootHeight = 1.25f, TailHeight = 1.25f, BootPlace = -2.4f, TailLip = 0, TailEdge = 0.06f,
        DeckEdge = 0.14f,
        BackPlace = -2.6f, BackAngle = 86, BackBow = 0.02f, RoofPeak = -0.6f, RoofDropRear = 0.01f, ScreenAngle = 47, ScreenBow = 0.16f,
        ScreenEdge = 0.35f, RoofEdge = 0.16f,
        CabinEnd = 0.02f, Tumblehome = 5, CabinInset = 0.035f, CabinTaperRear = 0, WindowEnd = 0.55f, WindowEndSlope = 0,
        PillarA = 0.07f, PillarC = 0.16f, Pillars = [],
        DoorFront = 1.45f, DoorBack = 0.45f, RearDoorBack = null, ShoulderFront = 1.04f, ShoulderRear = 1.06f, Undercut = 0.012f,
        Nose = [(0.25f, 0.08f), (0.4f, 0), (0.62f, 0), (0.85f, 0.05f), (1, 0.12f)],
        Tail = [(0.25f, 0.06f), (0.36f, 0), (0.52f, 0), (0.58f, 0.04f), (1.2f, 0.04f)],
        HeadLamp = [(0.6f, 0.8f), (0.62f, 0.92f), (1.16f, 1), (1.26f, 0.98f), (1.1f, 0.8f)],
        TailLamp = [(0.9f, 0.86f), (0.9f, 1.24f), (1.04f, 1.24f), (1.04f, 0.86f)],
        Grille = [(-1, 0.74f), (-1, 0.86f), (0.48f, 0.86f), (0.42f, 0.74f)],
        Intake = [(-1, 0.37f), (-1, 0.56f), (0.5f, 0.56f), (0.6f, 0.37f)],
        CornerIntake = [(0.74f, 0.4f), (0.74f, 0.52f), (0.96f, 0.54f), (0.96f, 0.38f)],
        Diffuser = [(-1, 0.2f), (-1, 0.5f), (1.3f, 0.5f), (1.3f, 0.2f)],
        FrontPlate = 0.65f, RearPlate = 0.8f,
    };

    /// <summary>
    /// Lamps, grille and intake come from Hatch, although this body is 0.1 narrower on each side.
    /// Since the head lamp is measured round the corner, its end at 1.26 moves back along the
    /// flank: 1.26 - 0.8 = 0.46 behind the front instead of 0.36. DoorBack and the pillar share
    /// -0.3 and belong together.
    /// </summary>
    public static BodyShape CityCar { get; } = Hatch with
    {
        Wheelbase = 2.32f, FrontOverhang = 0.62f, RearOverhang = 0.52f, HalfWidth = 0.8f, Height = 1.49f, WheelRadius = 0.285f,
        NoseHeight = 0.78f, CowlPlace = 0.88f, ScreenAngle = 38, BackPlace = -1.6f, BackAngle = 72, BootPlace = -1.52f, RoofPeak = -0.3f,
        DoorFront = 0.72f, DoorBack = -0.3f, RearDoorBack = -0.98f, Pillars = [-0.3f], WindowEnd = -1.2f, Tumblehome = 15,
    };

    /// <summary>
    /// CabinEnd of 0.04 gives it a tailgate. The side window runs on to -1.98, so the second pillar
    /// at -1.16 leaves a third pane behind it. Both door ends come from Sedan; check the pillars
    /// here when they change there. The rear bumper's gap lies 0.06 under the lowest corner of the
    /// tail lamp, at 0.76, unless the wheel arch forces it lower.
    /// </summary>
    public static BodyShape Estate { get; } = Sedan with
    {
        Wheelbase = 2.8f, RearOverhang = 1.02f, Height = 1.47f, BackAngle = 52, BackPlace = -2.26f, BootPlace = -2.2f,
        BootHeight = 1.03f, TailLip = 0, TailEdge = 0.12f,
        CabinEnd = 0.04f, RoofPeak = -0.3f, RoofDropRear = 0.035f, CabinTaperRear = 0.07f, WindowEnd = -1.98f, WindowEndSlope = 0.35f,
        Pillars = [-0.22f, -1.16f], Tumblehome = 22,
        TailLamp = [(0.62f, 0.82f), (0.62f, 1), (0.96f, 1.02f), (1.14f, 0.98f), (1, 0.84f)],
    };

    /// <summary>
    /// Turns the closed van into one with windows: WindowEnd goes back from 0.55 to -2.2, and two
    /// pillars divide the glass into three panes. Setting RearDoorBack adds the second door, from
    /// 0.42 to -0.82. WindowEndSlope stays zero as in Van, which keeps pillars and door edges
    /// upright.
    /// </summary>
    public static BodyShape Minibus { get; } = Van with
    {
        Wheelbase = 3.1f, RearOverhang = 0.9f, Height = 1.98f, BackPlace = -2.36f, BootPlace = -2.2f, WindowEnd = -2.2f,
        PillarC = 0.14f, Pillars = [0.42f, -0.86f], RearDoorBack = -0.82f,
        CowlPlace = 1.42f, DoorFront = 1.26f, DoorBack = 0.42f, TailLamp = [(0.86f, 0.9f), (0.86f, 1.16f), (1.02f, 1.16f), (1.02f, 0.9f)],
    };

    /// <summary>
    /// The seven pillars stand 1.5 apart, and the last pane ends at -5.75, so a change of length or
    /// WindowEnd needs a new row. CornerIntake is set to null to leave that opening out whatever
    /// Sedan has. LorryCab copies this shape and keeps CabinEnd, WindowEndSlope and the missing
    /// rear door, among others, so changes to these alter the lorry too.
    /// </summary>
    public static BodyShape Bus { get; } = Sedan with
    {
        Wheelbase = 6, FrontOverhang = 2.7f, RearOverhang = 3.2f, HalfWidth = 1.27f, Height = 3.08f, Floor = 0.33f, WheelRadius = 0.48f,
        ArchGap = 0.06f, ArchFlare = 0.012f, ArchDepth = 0.75f,
        CowlPlace = 5.46f, CowlHeight = 1.22f, NoseHeight = 1.2f, NoseTaper = 0.02f, TailTaper = 0.01f, NoseCorner = 0.34f,
        TailCorner = 0.2f, NoseBow = 0.12f, TailBow = 0.02f,
        BonnetDome = 0, BonnetRidge = 0, BonnetCrown = 0, BootCrown = 0, BeltFront = 1.18f, BeltRear = 1.18f, BootHeight = 1.9f,
        TailHeight = 1.2f, BootPlace = -5.9f, TailLip = 0, TailEdge = 0.1f, DeckEdge = 0.12f,
        ShoulderFront = 1.08f, ShoulderRear = 1.08f, ShoulderLean = 0.02f, Undercut = 0.004f, SillLight = 0, SillTuck = 0.03f,
        ScreenAngle = 80, ScreenBow = 0.09f, BackPlace = -6.12f, BackAngle = 87, BackBow = 0.03f, RoofPeak = 0, RoofDropFront = 0,
        RoofDropRear = 0, RoofEdge = 0.22f, CabinEnd = 0.02f, CabinInset = 0.012f,
        CabinTaperFront = 0, CabinTaperRear = 0, Tumblehome = 1.5f, PillarA = 0.1f, PillarC = 0.25f, WindowEnd = -5.75f,
        WindowEndSlope = 0, Pillars = [4.35f, 2.85f, 1.35f, -0.15f, -1.65f, -3.15f, -4.65f],
        DoorFront = 5.1f, DoorBack = 4.02f, RearDoorBack = null,
        Nose = [(0.33f, 0.06f), (0.45f, 0), (0.8f, 0), (1.3f, 0)], Tail = [(0.33f, 0.06f), (0.46f, 0), (1.2f, 0)],
        HeadLamp = [(0.72f, 0.66f), (0.72f, 0.84f), (1.28f, 0.9f), (1.34f, 0.86f), (1.2f, 0.66f)],
        TailLamp = [(1.02f, 0.8f), (1.02f, 1.1f), (1.22f, 1.1f), (1.22f, 0.8f)],
        Grille = [(-1, 0.9f), (-1, 0.98f), (0.62f, 0.98f), (0.6f, 0.9f)],
        Intake = [(-1, 0.46f), (-1, 0.56f), (0.7f, 0.56f), (0.78f, 0.46f)], CornerIntake = null,
        Diffuser = [(-1, 0.2f), (-1, 0.52f), (1.4f, 0.52f), (1.4f, 0.2f)], FrontPlate = 0.66f, RearPlate = 0.74f,
    };

    /// <summary>The cab of a lorry; its load stands behind it.</summary>
    public static BodyShape LorryCab { get; } = Bus with
    {
        Wheelbase = 3.95f, FrontOverhang = 1.22f, RearOverhang = 0.82f, LoadEnd = -3.15f, HalfWidth = 1.22f, Height = 2.72f,
        Floor = 0.42f, WheelRadius = 0.47f, ArchGap = 0.07f, ArchFlare = 0.02f, ArchDepth = 0.65f,
        CowlPlace = 2.98f, CowlHeight = 1.56f, NoseHeight = 1.53f, BeltFront = 1.52f, BeltRear = 1.52f, BootHeight = 1.9f,
        TailHeight = 1.53f, BootPlace = 1.3f, NoseTaper = 0.05f, NoseCorner = 0.42f, NoseBow = 0.14f, TailCorner = 0.1f, TailBow = 0,
        ShoulderFront = 1.36f, ShoulderRear = 1.36f, ShoulderLean = 0.05f, ScreenAngle = 77, ScreenBow = 0.1f, BackPlace = 1.2f,
        BackAngle = 87, BackBow = 0, RoofPeak = 2.2f, RoofDropFront = 0.06f, RoofEdge = 0.24f, CabinInset = 0.03f,
        CabinTaperFront = 0.02f, Tumblehome = 3.5f,
        PillarA = 0.09f, WindowEnd = 1.62f, Pillars = [], DoorFront = 2.86f, DoorBack = 1.46f,
        Nose = [(0.4f, 0.05f), (0.52f, 0), (0.86f, 0), (0.94f, 0.03f), (1.6f, 0.05f)], Tail = [(0.33f, 0), (1.2f, 0)],
        HeadLamp = [(0.74f, 0.62f), (0.74f, 0.8f), (1.22f, 0.8f), (1.26f, 0.76f), (1.18f, 0.62f)],
        TailLamp = [(9, 0.8f), (9, 1.1f), (9.1f, 1.1f), (9.1f, 0.8f)],
        Grille = [(-1, 1), (-1, 1.34f), (0.74f, 1.34f), (0.66f, 1)],
        Intake = [(-1, 0.56f), (-1, 0.66f), (0.56f, 0.66f), (0.56f, 0.56f)], Diffuser = null, FrontPlate = 0.76f, RearPlate = 0.7f,
    };
}
