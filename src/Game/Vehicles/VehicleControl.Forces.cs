using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>What happens to the car from outside: crashes that set its speed, and things that hold it back.</summary>
public sealed partial class VehicleControl
{
    private float m_ResistanceOther;
    private float m_ResistanceOther2;
    private Routine? m_ResistanceRoutine;
    private Routine? m_ResistanceRoutine2;

    /// <summary>Holds the car back for two physics steps.</summary>
    public void ApplyOtherResistance(float value)
    {
        if (value < 0) return;
        m_ResistanceRoutine?.Stop();
        m_ResistanceRoutine = StartRoutine(Hold());

        IEnumerator<Wait?> Hold()
        {
            m_ResistanceOther = value;
            yield return Wait.Step;
            yield return Wait.Step;
            m_ResistanceOther = 0;
        }
    }

    /// <summary>A second hold beside the first, for as many physics steps as given.</summary>
    public void ApplyOtherResistance2(float value, int frames)
    {
        if (value < 0) return;
        m_ResistanceRoutine2?.Stop();
        m_ResistanceRoutine2 = StartRoutine(Hold());

        IEnumerator<Wait?> Hold()
        {
            m_ResistanceOther2 = value;
            for (var i = 0; i < frames; i++) yield return Wait.Step;
            m_ResistanceOther2 = 0;
        }
    }

    /// <summary>Two physics steps later the car stands at that place and drives at that speed.</summary>
    public void ForceSpeedTo(float x, float z, float speedKmh)
    {
        if (!ForcingToLowSpeed) StartRoutine(Force());

        IEnumerator<Wait?> Force()
        {
            ForcingToLowSpeed = true;
            yield return Wait.Step;
            yield return Wait.Step;
            Position = new Vector3(x, Position.Y, z);
            TakeSpeed(speedKmh / 3.6f);
            ForcingToLowSpeed = false;
        }
    }

    /// <summary>Two physics steps after a hit the drivetrain takes over what the hit left of the speed.</summary>
    public void ForceSpeedToReal()
    {
        StartRoutine(Take());

        IEnumerator<Wait?> Take()
        {
            yield return Wait.Step;
            yield return Wait.Step;
            if (m_Rigidbody != null) TakeSpeed(m_Rigidbody.Velocity.Z);
        }
    }

    /// <summary>The whole world moved along the road, and the car with it.</summary>
    public void HandleWorldShifted(float offset) => mLastPositionZ += offset;

    private void TakeSpeed(float speed)
    {
        SpeedMs = speed;
        if (m_Rigidbody != null) m_Rigidbody.Velocity = new Vector3(0, 0, speed);
    }
}
