using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// The drivetrain of a car. Tyres aren't simulated: the forward speed follows from engine, gears, nitro and resistances, the side
/// speed from the body's roll.
/// </summary>
[Order(20)]
public sealed partial class VehicleControl : Component
{
    /// <summary>Because of it, a car drives 2 % less far than its speed says.</summary>
    public const float BodyDrag = 1;

    /// <summary>How quickly the body rolls to its target angle, per second.</summary>
    private const float TiltRate = 7.5f;

    /// <summary>The side speed in m/s from which a car that isn't steered against the road's edge scrapes along it.</summary>
    private const float LeastScrapeMs = 0.2f;

    /// <summary>Developer switch: logs the gear tables of each new car.</summary>
    public static bool PrintGearInfo;

    /// <summary>The part of the car that rolls.</summary>
    public SceneObject? Body;
    public float HandlingFactor = 1;

    /// <summary>The speed at the start. Resistances don't slow the car below it.</summary>
    public float BaseSpeedMs = 8;

    public float AccelerationRpmPerSecond = 1000;
    public float BaseRpm = 1000;
    public float DeaccelerationBrakeMs = 22;
    public float DeaccelerationResistanceMs = 0.6f;

    /// <summary>Whether the car only has an automatic gearbox, independent of the player's setting.</summary>
    public bool AlwaysAutomaticTransmission;

    public float ShiftUpAccelerationWaitDuration = 0.4f;
    public float MaxRpm = 6500;
    public float MaxRpmHard = 9000;
    public float ShiftUpRpm = 6000;
    public float ShiftDownRpm = 3000;

    /// <summary>First gear first; speed is rpm / 60 × <see cref="DiffRatio"/> / ratio.</summary>
    public List<float> GearRatios = [];

    /// <summary>How hard the engine pulls in each gear.</summary>
    public List<float> GearPowers = [];

    public float DiffRatio = 0.5f;
    public float NitroCapacity = 25;

    private Body? m_Rigidbody;
    private Quaternion mRotation = Quaternion.Identity;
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

    /// <summary>Whether nitro pushes the car now.</summary>
    public bool IsNitroStreaming { get => field && !RaceIsOver; private set; }

    /// <summary>Whether nitro is in use, including gear changes that interrupt its push.</summary>
    public bool IsNitroInUse { get => field && !RaceIsOver; private set; }

    /// <summary>Whether the car scraped along the road's edge in this physics step.</summary>
    public bool CollidingSideLimits { get => field && !RaceIsOver; private set; }

    /// <summary>Whether a forced speed will be set in the next steps.</summary>
    public bool ForcingToLowSpeed { get; private set; }

    public float SpeedMs { get; private set; }

    /// <summary>The speed measured by the distance along the road.</summary>
    public float SpeedMsReal { get; private set; }

    public float EngineRPM { get; private set; }

    public float EngineSmoothRPM { get; private set; }

    public float NitroValue { get; private set; }

    /// <summary>Whether the car is in the garage, where it neither drives nor rolls.</summary>
    [NotTemplateData]
    public bool GarageMode { get; set; }

    [NotTemplateData]
    public bool AutomaticTransmission { get; set; } = true;

    /// <summary>The time of the drivetrain's last update, by the clock of frames or of physics steps.</summary>
    public float Time_Time { get; private set; }

    public float Time_DeltaTime { get; private set; }

    public float ForwardSpeedKmh => SpeedMs * 3.6f;

    /// <summary>The side speed follows from the body's roll, and so with a delay. A standing car doesn't move sideways.</summary>
    public float SideSpeedMs => Body.Exists()
        ? MathF.Min(SpeedMs, 1) * MathF.Max(SpeedMs, 5) / 5 * HandlingFactor * (45 * Body.Rotation.Z) * Config.Instance.GetDrivingSettings().HandlingFactor
        : 0;

    [NotTemplateData]
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    public bool IsAutomaticTransmission() => AutomaticTransmission || AlwaysAutomaticTransmission;

    /// <summary>Fills the nitro for the start.</summary>
    public void PrepareStart() => NitroValue = NitroCapacity;

    /// <summary>Adds nitro as the reward for an overtake.</summary>
    public void StepUpNitro() => NitroValue = MathF.Min(MathF.Max(NitroValue, 0) + 4, NitroCapacity);

    /// <summary>Adjusts the drivetrain after the whole world was moved along the road.</summary>
    public void HandleWorldShifted(float offset)
    {
        mLastPositionZ += offset;
        m_ForcedZ += offset;
    }

    protected override void OnCreated()
    {
        m_Rigidbody = Get<Body>();
        m_Rigidbody?.Drag = BodyDrag;
        (Time_Time, Time_DeltaTime) = ((float)Clock.Now, Clock.Delta);
        if (PrintGearInfo)
        {
            Log.Info($"{Object.Name} GEARR {Join(GearRatios)}");
            Log.Info($"{Object.Name} GEARP {Join(GearPowers)}");
        }

        SetBaseValues();
    }

    protected override void OnStarted()
    {
        if (GearRatios.Count != GearPowers.Count) Log.Error("GearRatios.Count and GearPowers.Count must be the same!");
        mLastPositionZ = Position.Z;
        if (RaceContext.SpeedTest) BaseSpeedMs = 0;
        SetOff();
        if (RaceContext.SpeedTest) PrintSpeedTest();
    }

    protected override void OnPhysicsStep()
    {
        (Time_Time, Time_DeltaTime) = ((float)Clock.Now, Clock.StepLength);
        if (GarageMode || !MayMove()) return;
        if (!ForcingToLowSpeed)
        {
            ApplyPowerFromEngine();
            ApplyResistancePowerToEngine();
        }

        EngineSmoothRPM = Maths.SmoothDamp(EngineSmoothRPM, EngineRPM, ref mEngineRpmVelovity, 0.1f, Time_DeltaTime);
        var sideSpeed = HoldAtSideLimits(SideSpeedMs);
        var steer = CollidingSideLimits && SteerInput * Position.X > 0 ? 0 : SteerInput;
        m_Rigidbody?.Velocity = new Vector3(sideSpeed, 0, SpeedMs);
        mRotation = Maths.Euler(1.2f * Pitch(), 3 * steer, 3 * steer);
        SpeedMsReal = MathF.Abs(Position.Z - mLastPositionZ) / Time_DeltaTime;
        mLastPositionZ = Position.Z;
    }

    protected override void OnFrame()
    {
        if (GarageMode || !Body.Exists()) return;
        (Time_Time, Time_DeltaTime) = ((float)Clock.Now, Clock.Delta);
        // Updated in every frame, since the driver's whole view turns with it.
        Body.LocalRotation = Quaternion.Slerp(Body.LocalRotation, mRotation, MathF.Min(1, TiltRate * Clock.Delta));
    }

    protected override void OnShifted(Vector3 offset) => HandleWorldShifted(offset.Z);

    /// <summary>Sets the first gear and the speed at which the car enters the race.</summary>
    private void SetOff()
    {
        Gear = 1;
        EngineRPM = BaseRpm;
        SpeedMs = BaseSpeedMs;
        ApplyResistancePowerToEngine();
    }

    private bool MayMove()
    {
        var runs = RaceRuns;
        if (m_Rigidbody == null) return runs;
        m_Rigidbody.IsKinematic = !runs;
        if (!runs) m_Rigidbody.Velocity = Vector3.Zero;
        return runs;
    }

    /// <summary>
    /// Limits the side speed so that the car stops at the road's edge. Being pressed against the edge costs speed. After the driver
    /// has released the key, the car still rolls towards the edge for more than a second, but soon only leans on it.
    /// </summary>
    private float HoldAtSideLimits(float sideSpeed)
    {
        CollidingSideLimits = false;
        if (IRace.Current?.Map is not { } map) return sideSpeed;
        var x = Position.X;
        var goal = x + sideSpeed * Time_DeltaTime;
        var isHeldLeft = goal < map.LimitLeft || (SteerInput < 0 && x <= map.LimitLeft);
        var isHeldRight = goal > map.LimitRight || (SteerInput > 0 && x >= map.LimitRight);
        if (!isHeldLeft && !isHeldRight) return sideSpeed;

        CollidingSideLimits = (isHeldLeft ? SteerInput < 0 : SteerInput > 0) || MathF.Abs(sideSpeed) > LeastScrapeMs;
        if (CollidingSideLimits) ApplyOtherResistance(Config.Instance.GetCarResistance().Barrier);
        return ((isHeldLeft ? map.LimitLeft : map.LimitRight) - x) / Time_DeltaTime;
    }

    /// <summary>
    /// The pitch of the body: 1 for the nose down when braking, -1 for up under power, and level during gear changes.
    /// </summary>
    private float Pitch()
    {
        if (BrakeInput > 0) return BrakeInput;
        return IsShiftingUp ? 0 : -MathF.Max(0, ThrottleInput);
    }

    private static string Join(IEnumerable<float> numbers) =>
        string.Join(';', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));
}
