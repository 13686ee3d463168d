using Duneshift.Engine;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// Engine, gears and nitro push, resistances hold back. The resistance pass follows the power pass in every step: it
/// brings the rpm back to what fits the speed, also after a shift.
/// </summary>
public sealed partial class VehicleControl
{
    private const float NitroDrainPerSecond = 15;
    private const float OverrevDeceleration = 5;

    private float m_MaxRpmManipulated;
    private float m_MaxRpmBoosted;
    private float m_MaxRpmManipulatedSmoothVel;
    private float mEngineRpmVelovity;

    private bool IsInTopGear => Gear >= GearRatios.Count;

    /// <summary>The rpm up to which the car may be pushed, which nitro lifts in top gear.</summary>
    public float GetMaxRpm() => IsNitroStreaming && IsInTopGear ? MaxRpm * 1.1f : MaxRpm;

    public float GetMaxRpmHard() => IsNitroStreaming && IsInTopGear ? MaxRpmHard * 1.1f : MaxRpmHard;

    private float RpmInGear(int gear) => GetGearRatio(gear) * 60 * SpeedMs / DiffRatio;

    private void ApplyPowerFromEngine()
    {
        UpdateMaxRpm();
        if (!IsAutomaticTransmission() && mShiftUpRequested)
        {
            ShiftUp();
            mShiftUpRequested = false;
            return;
        }

        if (RaceContext.SpeedTest) NitroValue = NitroCapacity;

        var inUse = false;
        var streaming = false;
        if (ThrottleInput > 0)
        {
            inUse = NitroInput > 0 && NitroValue > 0;
            if (!IsShiftingUp)
            {
                streaming = inUse;
                var push = streaming ? BurnNitro() : 1;
                if (EngineRPM < m_MaxRpmManipulated)
                    EngineRPM += push * GearRatio * Time_DeltaTime * AccelerationRpmPerSecond * GetGearPower(Gear);
            }

            SpeedMs = DiffRatio * (EngineRPM / 60) / GearRatio;
        }

        if (IsAutomaticTransmission())
        {
            EngineRPM = Math.Clamp(EngineRPM, 0, m_MaxRpmManipulated);
            if (EngineRPM >= ShiftUpRpm) ShiftUp();
        }

        IsNitroInUse = inUse;
        IsNitroStreaming = streaming;
    }

    /// <summary>Nitro lifts the limiter at once; afterwards it sinks back gently, and the speed with it.</summary>
    private void UpdateMaxRpm()
    {
        m_MaxRpmBoosted = MaxRpm * 1.1f;
        var target = IsNitroStreaming && IsInTopGear ? m_MaxRpmBoosted : MaxRpm;
        if (IsNitroStreaming && m_MaxRpmManipulated < target)
        {
            m_MaxRpmManipulated = target;
            m_MaxRpmManipulatedSmoothVel = 0;
            return;
        }

        m_MaxRpmManipulated =
            Maths.SmoothDamp(m_MaxRpmManipulated, target, ref m_MaxRpmManipulatedSmoothVel, 0.8f, Time_DeltaTime);
    }

    /// <summary>Uses up a step's nitro and returns how much harder it makes the engine pull.</summary>
    private float BurnNitro()
    {
        NitroValue -= NitroDrainPerSecond * Time_DeltaTime;
        if (IsInTopGear && EngineRPM > MaxRpm)
            return Maths.Lerp(1.3f, 0.4f, Maths.InverseLerp(MaxRpm, m_MaxRpmBoosted, EngineRPM));

        var settings = Config.Instance.GetNitroSettings();
        return m_SuperNitroEnabled ? settings.SuperAcceleration : settings.Acceleration;
    }

    private void ApplyResistancePowerToEngine()
    {
        var automatic = IsAutomaticTransmission();
        if (!automatic && mShiftDownRequested)
        {
            ShiftDown();
            mShiftDownRequested = false;
        }

        if (SpeedMs > BaseSpeedMs)
        {
            var deceleration = DeaccelerationResistanceMs + m_ResistanceOther + m_ResistanceOther2;
            if (BrakeInput > 0) deceleration += DeaccelerationBrakeMs;
            if (!automatic && EngineRPM > m_MaxRpmManipulated) deceleration += OverrevDeceleration;
            SpeedMs = MathF.Max(0, SpeedMs - deceleration * Time_DeltaTime);
        }

        MatchRpmToSpeed();
        if (!automatic || EngineRPM > ShiftDownRpm || Gear == 1) return;
        // With the old gear's rpm the next push would take a third of the speed away.
        ShiftDown();
        MatchRpmToSpeed();
    }

    private void MatchRpmToSpeed()
    {
        EngineRPM = RpmInGear(Gear);
        if (IsAutomaticTransmission()) EngineRPM = Math.Clamp(EngineRPM, 0, m_MaxRpmManipulated);
        EngineRPM = Math.Clamp(EngineRPM, 0, GetMaxRpmHard());
    }
}
