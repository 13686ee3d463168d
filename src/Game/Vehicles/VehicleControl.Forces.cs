using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>Outside influences on the car: crashes that set its speed, and resistances.</summary>
public sealed partial class VehicleControl
{
    private float m_ResistanceOther;
    private float m_ResistanceOther2;
    private Routine? m_ResistanceOtherRoutine;
    private Routine? m_ResistanceOther2Routine;

    /// <summary>The position for a forced speed; adjusted if the world is moved before it is applied.</summary>
    private float m_ForcedZ;

    private static bool RaceRuns => IRace.Current is { RaceState: EnRaceState.Running };

    private static bool RaceIsOver => IRace.Current is { IsOver: true };

    /// <summary>Applies a resistance for two physics steps.</summary>
    public void ApplyOtherResistance(float value)
    {
        if (value < 0) return;
        m_ResistanceOtherRoutine?.Stop();
        m_ResistanceOtherRoutine = StartRoutine(HoldResistanceOther(value));
    }

    /// <summary>Applies a second resistance, for a number of physics steps.</summary>
    public void ApplyOtherResistance2(float value, int frames)
    {
        if (value < 0) return;
        m_ResistanceOther2Routine?.Stop();
        m_ResistanceOther2Routine = StartRoutine(HoldResistanceOther2(value, frames));
    }

    /// <summary>Sets the car's position and speed, two physics steps later.</summary>
    public void ForceSpeedTo(float x, float z, float speedKmh)
    {
        if (!ForcingToLowSpeed && !RaceIsOver) StartRoutine(ForceSpeed(x, z, speedKmh / 3.6f));
    }

    /// <summary>Takes the speed of a car that rolls out after the race.</summary>
    public void Coast(float speedMs)
    {
        SpeedMs = speedMs;
        EngineRPM = EngineSmoothRPM = RpmInGear(Gear);
    }

    /// <summary>Sets the drivetrain to the car's true speed, two physics steps after a hit.</summary>
    public void ForceSpeedToReal() => StartRoutine(TakeRealSpeed());

    private IEnumerator<Wait?> HoldResistanceOther(float value)
    {
        m_ResistanceOther = value;
        yield return Wait.Step;
        yield return Wait.Step;
        m_ResistanceOther = 0;
    }

    private IEnumerator<Wait?> HoldResistanceOther2(float value, int steps)
    {
        m_ResistanceOther2 = value;
        for (var i = 0; i < steps; i++) yield return Wait.Step;
        m_ResistanceOther2 = 0;
    }

    private IEnumerator<Wait?> ForceSpeed(float x, float z, float speedMs)
    {
        (ForcingToLowSpeed, m_ForcedZ) = (true, z);
        yield return Wait.Step;
        yield return Wait.Step;
        if (!RaceIsOver)
        {
            Position = new Vector3(x, Position.Y, m_ForcedZ);
            if (Body.Exists()) Body.LocalRotation = mRotation = Quaternion.Identity;
            Object.MarkJump();
            TakeSpeed(speedMs);
        }

        ForcingToLowSpeed = false;
    }

    private IEnumerator<Wait?> TakeRealSpeed()
    {
        yield return Wait.Step;
        yield return Wait.Step;
        if (m_Rigidbody != null) TakeSpeed(MathF.Max(0, m_Rigidbody.Velocity.Z));
    }

    /// <summary>Continues at this speed, in the lowest gear that reaches it.</summary>
    private void TakeSpeed(float speedMs)
    {
        SpeedMs = speedMs;
        m_Rigidbody?.Velocity = new Vector3(0, 0, speedMs);
        if (IsAutomaticTransmission())
        {
            for (var gear = 1; gear <= GearRatios.Count; gear++)
            {
                if (RpmInGear(gear) <= 0 || RpmInGear(gear) >= MaxRpm) continue;
                Gear = gear;
                EngineRPM = RpmInGear(gear);
                return;
            }
        }
        else if (RpmInGear(Gear) > 0 && RpmInGear(Gear) < MaxRpmHard)
        {
            EngineRPM = RpmInGear(Gear);
        }
    }
}
