using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// The drivetrain of a car. There are no tyres: one forward speed follows from engine, gears, nitro and resistances,
/// and the side speed from how far the body leans.
/// </summary>
[Order(10)]
public sealed partial class VehicleControl : Component
{
    /// <summary>Developer switch: logs the gear tables of each new car.</summary>
    public static bool PrintGearInfo;

    /// <summary>The part of the car that leans.</summary>
    public SceneObject? Body;
    public float HandlingFactor = 1;
    public float BaseSpeedMs = 8;
    public float AccelerationRpmPerSecond = 1000;
    public float BaseRpm = 1000;
    public float DeaccelerationBrakeMs = 22;
    public float DeaccelerationResistanceMs = 0.6f;
    public bool AlwaysAutomaticTransmission;
    public float ShiftUpAccelerationWaitDuration = 0.4f;
    public float MaxRpm = 6500;
    public float MaxRpmHard = 9000;
    public float ShiftUpRpm = 6000;
    public float ShiftDownRpm = 3000;
    public List<float> GearRatios = [];
    public List<float> GearPowers = [];
    public float DiffRatio = 0.5f;
    public float NitroCapacity = 25;

    private Body? m_Rigidbody;
    private float mLastPositionZ;

    [NotTemplateData]
    public float ThrottleInput { get; set; }

    [NotTemplateData]
    public float BrakeInput { get; set; }

    /// <summary>-1 to 1, negative to the left.</summary>
    [NotTemplateData]
    public float SteerInput { get; set; }

    [NotTemplateData]
    public float NitroInput { get; set; }

    /// <summary>Nitro is burning and pushes the car.</summary>
    public bool IsNitroStreaming { get; private set; }

    /// <summary>Nitro is held and there is some left, also while a shift interrupts its push.</summary>
    public bool IsNitroInUse { get; private set; }

    /// <summary>Held at a road edge in this physics step.</summary>
    public bool CollidingSideLimits { get; private set; }

    /// <summary>A forced speed is about to be set.</summary>
    public bool ForcingToLowSpeed { get; private set; }

    /// <summary>From 1.</summary>
    [NotTemplateData]
    public int Gear { get; set; } = 1;

    [NotTemplateData]
    public float SpeedMs { get; set; }

    /// <summary>Measured from the way made along the road.</summary>
    public float SpeedMsReal { get; private set; }

    public float EngineRPM { get; private set; }

    public float EngineSmoothRPM { get; private set; }

    public float NitroValue { get; private set; }

    /// <summary>Stands in the garage: nothing drives and nothing leans.</summary>
    [NotTemplateData]
    public bool GarageMode { get; set; }

    [NotTemplateData]
    public bool AutomaticTransmission { get; set; } = true;

    public float ForwardSpeedKmh => SpeedMs * 3.6f;

    public float GearRatio => GetGearRatio(Gear);

    /// <summary>Steering acts through the lean of the body, with all its lag.</summary>
    public float SideSpeedMs => Body.Exists()
        ? MathF.Max(SpeedMs, 5) / 5 * HandlingFactor * 45 * Body.Rotation.Z
        : 0;

    /// <summary>When the drivetrain last moved on, by the clock of frames or physics steps.</summary>
    public float Time_Time { get; private set; }

    public float Time_DeltaTime { get; private set; }

    [NotTemplateData]
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    public bool IsAutomaticTransmission() => AutomaticTransmission || AlwaysAutomaticTransmission;

    /// <summary>Fills the tank for the start.</summary>
    public void PrepareStart() => NitroValue = NitroCapacity;

    /// <summary>The reward of an overtake.</summary>
    public void StepUpNitro() => NitroValue = MathF.Min(MathF.Max(NitroValue, 0) + 4, NitroCapacity);

    /// <summary>1 for a gear that the car does not have.</summary>
    public float GetGearRatio(int gear) => gear < 1 || gear > GearRatios.Count ? 1 : GearRatios[gear - 1];

    public float GetGearPower(int gear) => gear < 1 || gear > GearPowers.Count ? 1 : GearPowers[gear - 1];

    protected override void OnCreated()
    {
        m_Rigidbody = Get<Body>();
        if (m_Rigidbody != null) m_Rigidbody.Drag = 1;
        SetBaseValues();
    }

    protected override void OnStarted()
    {
        EngineRPM = BaseRpm;
        SpeedMs = BaseSpeedMs;
    }

    protected override void OnPhysicsStep()
    {
        (Time_Time, Time_DeltaTime) = ((float)Clock.Now, Clock.StepLength);
        if (GarageMode) return;
        ApplyPowerFromEngine();
        ApplyResistancePowerToEngine();
        if (m_Rigidbody != null) m_Rigidbody.Velocity = new Vector3(SideSpeedMs, 0, SpeedMs);
        SpeedMsReal = MathF.Abs(Position.Z - mLastPositionZ) / Clock.StepLength;
        mLastPositionZ = Position.Z;
    }
}
