using Duneshift.Engine;

namespace Duneshift.Game.Vehicles;

/// <summary>Engine and gears push, resistances hold back; the rpm always fits the speed in the current gear.</summary>
public sealed partial class VehicleControl
{
    private void ApplyPowerFromEngine()
    {
        if (!IsAutomaticTransmission() && mShiftUpRequested)
        {
            mShiftUpRequested = false;
            ShiftUp();
            return;
        }

        IsNitroInUse = ThrottleInput > 0 && NitroInput > 0 && NitroValue > 0;
        if (ThrottleInput > 0)
        {
            if (Time_Time - mShiftUpTime > ShiftUpAccelerationWaitDuration && EngineRPM < MaxRpm)
                EngineRPM += GearRatio * Time_DeltaTime * AccelerationRpmPerSecond * GetGearPower(Gear);
            SpeedMs = DiffRatio * (EngineRPM / 60) / GearRatio;
        }

        if (!IsAutomaticTransmission()) return;
        EngineRPM = Math.Clamp(EngineRPM, 0, MaxRpm);
        if (EngineRPM >= ShiftUpRpm) ShiftUp();
    }

    private void ApplyResistancePowerToEngine()
    {
        if (!IsAutomaticTransmission() && mShiftDownRequested)
        {
            mShiftDownRequested = false;
            ShiftDown();
        }

        if (SpeedMs > BaseSpeedMs)
        {
            var deceleration = DeaccelerationResistanceMs + m_ResistanceOther + m_ResistanceOther2;
            if (BrakeInput > 0) deceleration += DeaccelerationBrakeMs;
            SpeedMs = MathF.Max(0, SpeedMs - deceleration * Time_DeltaTime);
        }

        EngineRPM = Math.Clamp(GearRatio * 60 * SpeedMs / DiffRatio, 0, MaxRpmHard);
        if (IsAutomaticTransmission() && EngineRPM <= ShiftDownRpm) ShiftDown();
    }
}
