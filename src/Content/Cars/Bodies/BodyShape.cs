namespace Duneshift.Content.Cars.Bodies;

/// <summary>
/// The measures of a car's body: dimensions in metres, angles in degrees. The origin is on the ground midway between the axles, z
/// points forwards. Outlines of lamps are given as (w, y), w being the distance from the car's middle line, measured around the
/// corner; those of grilles as (x, y).
/// </summary>
internal sealed record BodyShape
{
    // Size
    public float Wheelbase { get; init; } = 2.84f;
    public float FrontOverhang { get; init; } = 0.84f;
    public float RearOverhang { get; init; } = 1.04f;
    public float HalfWidth { get; init; } = 0.925f;
    public float Height { get; init; } = 1.42f;
    public float Floor { get; init; } = 0.16f;

    /// <summary>
    /// The end of a load behind the cab, above the rear axle; the rear overhang is then measured from the front axle. Null for a
    /// car in one piece.
    /// </summary>
    public float? LoadEnd { get; init; }

    // Seen from above
    public float NoseTaper { get; init; } = 0.055f;
    public float TailTaper { get; init; } = 0.06f;
    public float NoseBow { get; init; } = 0.2f;
    public float TailBow { get; init; } = 0.15f;
    public float NoseCorner { get; init; } = 0.42f;
    public float TailCorner { get; init; } = 0.34f;

    // The sides, from the crease upwards and downwards
    public float ShoulderFront { get; init; } = 0.76f;
    public float ShoulderRear { get; init; } = 0.9f;
    public float ShoulderSharpness { get; init; } = 0.014f;
    public float ShoulderLean { get; init; } = 0.3f;
    public float Undercut { get; init; } = 0.02f;
    public float SillTuck { get; init; } = 0.075f;
    public float SillLight { get; init; } = 0.014f;

    // Wheel arches
    public float WheelRadius { get; init; } = 0.346f;
    public float ArchGap { get; init; } = 0.042f;
    public float ArchFlare { get; init; } = 0.022f;
    public float ArchDepth { get; init; } = 0.42f;

    public bool CoversRearWheels { get; init; }

    // Bonnet and boot
    public float NoseHeight { get; init; } = 0.7f;
    public float CowlHeight { get; init; } = 0.94f;
    public float CowlPlace { get; init; } = 0.98f;
    public float BonnetDome { get; init; } = 0.07f;
    public float BonnetCrown { get; init; } = 0.06f;
    public float BonnetRidge { get; init; } = 0.014f;

    /// <summary>Height of a power bulge along the bonnet's middle.</summary>
    public float BonnetBulge { get; init; }

    public float BootHeight { get; init; } = 1.045f;
    public float BootPlace { get; init; } = -1.72f;
    public float TailHeight { get; init; } = 1.04f;
    public float BootCrown { get; init; } = 0.05f;
    public float TailLip { get; init; } = 0.018f;
    public float DeckEdge { get; init; } = 0.17f;
    public float NoseEdge { get; init; } = 0.13f;
    public float TailEdge { get; init; } = 0.07f;

    // Cabin
    public float BeltFront { get; init; } = 0.925f;
    public float BeltRear { get; init; } = 0.985f;
    public float ScreenAngle { get; init; } = 27;
    public float ScreenBow { get; init; } = 0.22f;
    public float ScreenEdge { get; init; } = 0.3f;
    public float BackAngle { get; init; } = 25;
    public float BackPlace { get; init; } = -1.62f;
    public float BackBow { get; init; } = 0.16f;
    public float RoofPeak { get; init; } = -0.12f;
    public float RoofDropFront { get; init; } = 0.05f;
    public float RoofDropRear { get; init; } = 0.08f;
    public float RoofEdge { get; init; } = 0.2f;
    public float RoofCrown { get; init; } = 0.07f;
    public float CabinInset { get; init; } = 0.075f;
    public float CabinTaperFront { get; init; } = 0.03f;
    public float CabinTaperRear { get; init; } = 0.1f;
    public float Tumblehome { get; init; } = 25;

    /// <summary>The least distance between the cabin's end and the tail.</summary>
    public float CabinEnd { get; init; } = 0.25f;

    // Glass
    public float PillarA { get; init; } = 0.035f;
    public float PillarC { get; init; } = 0.11f;
    public float WindowEnd { get; init; } = -1.18f;
    public float WindowEndSlope { get; init; } = 0.35f;
    public float[] Pillars { get; init; } = [-0.22f];

    // Doors: the front one opens
    public float DoorFront { get; init; } = 0.8f;
    public float DoorBack { get; init; } = -0.22f;

    /// <summary>The end of the rear door; null for a car with two doors.</summary>
    public float? RearDoorBack { get; init; } = -1.1f;

    // Recess of nose and tail by height
    public (float Height, float Recess)[] Nose { get; init; } =
        [(0.15f, 0.1f), (0.3f, 0.02f), (0.5f, 0), (0.64f, 0.03f), (0.78f, 0.14f)];

    public (float Height, float Recess)[] Tail { get; init; } =
        [(0.15f, 0.16f), (0.33f, 0.03f), (0.52f, 0), (0.6f, 0.01f), (0.66f, 0.055f), (0.8f, 0.06f), (0.95f, 0.04f), (1.05f, 0.03f)];

    // Openings and lamps
    public (float, float)[] HeadLamp { get; init; } =
        [(0.5f, 0.6f), (0.6f, 0.685f), (1.1f, 0.745f), (1.3f, 0.745f), (1.18f, 0.68f), (0.8f, 0.61f)];

    public (float, float)[] TailLamp { get; init; } =
        [(-1, 0.845f), (-1, 0.885f), (0.55f, 0.9f), (0.95f, 0.925f), (1.2f, 0.93f), (1.1f, 0.85f), (0.88f, 0.8f), (0.62f, 0.8f), (0.5f, 0.845f)];

    public (float, float)[]? Grille { get; init; } = [(-1, 0.44f), (-1, 0.655f), (0.42f, 0.655f), (0.37f, 0.52f), (0.3f, 0.44f)];

    public (float, float)[]? Intake { get; init; } = [(-1, 0.23f), (-1, 0.36f), (0.48f, 0.36f), (0.53f, 0.34f), (0.54f, 0.23f)];

    public (float, float)[]? CornerIntake { get; init; } = [(0.68f, 0.27f), (0.68f, 0.37f), (1.02f, 0.42f), (1.02f, 0.25f)];

    public (float, float)[]? Diffuser { get; init; } =
        [(-1, 0.1f), (-1, 0.4f), (0.5f, 0.4f), (0.66f, 0.34f), (0.82f, 0.3f), (0.84f, 0.1f)];

    /// <summary>An air intake in the flank, as (z, y).</summary>
    public (float, float)[]? SideIntake { get; init; }

    public float FrontPlate { get; init; } = 0.4f;
    public float RearPlate { get; init; } = 0.7f;

    /// <summary>How far to the right of the middle the rear plate hangs, for cars with something else there.</summary>
    public float RearPlateAside { get; init; }

    /// <summary>Unpainted plastic around the arches and along the sills.</summary>
    public bool HasCladding { get; init; }

    /// <summary>The roof is dark like the glass.</summary>
    public bool HasDarkRoof { get; init; }

    /// <summary>The front end of the open bed; null for a car without one.</summary>
    public float? BedFront { get; init; }

    public float BedDepth { get; init; } = 0.48f;
}
