using Duneshift.Engine;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// The forces of engine, gears and nitro, and the resistances. The resistances are applied after the power in every step, and
/// adjust the rpm to the speed, also after a gear change.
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

    /// <summary>Nitro raises the limit at once. Afterwards it falls gradually, and the speed with it.</summary>
    private void UpdateMaxRpm()
    {
        m_MaxRpmBoosted = MaxRpm * 1.1f;
        var target = GetMaxRpm();
        if (IsNitroStreaming && m_MaxRpmManipulated < target)
        {
            m_MaxRpmManipulated = target;
            m_MaxRpmManipulatedSmoothVel = 0;
            return;
        }

        m_MaxRpmManipulated =
            Maths.SmoothDamp(m_MaxRpmManipulated, target, ref m_MaxRpmManipulatedSmoothVel, 0.8f, Time_DeltaTime);
    }

    /// <summary>Uses the nitro for one step, and returns the factor by which it increases the engine's power.</summary>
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
        // Adjust the rpm, since that of the old gear would reduce the speed by a third in the next step.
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
