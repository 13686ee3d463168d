namespace Duneshift.Game.Vehicles;

/// <summary>Measures the seconds that a car drives at or above a speed.</summary>
internal sealed class SpeedInterval(float speedKmh)
{
    private const float Below = -1;

    private float m_Start = Below;

    public float Seconds { get; private set; }

    public void Reset()
    {
        Seconds = 0;
        m_Start = Below;
    }

    public void Update(float currentKmh, float now)
    {
        if (currentKmh < speedKmh) Close(now);
        else if (m_Start < 0) m_Start = now;
    }

    /// <summary>Adds the interval that hasn't ended yet.</summary>
    public void Close(float now)
    {
        if (m_Start >= 0) Seconds += now - m_Start;
        m_Start = Below;
    }
}
