using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>What a routine waits for. Yielding null waits for the next frame.</summary>
public sealed class Wait
{
    private readonly Func<bool>? m_Condition;
    private readonly float m_Seconds;
    private readonly bool m_RealTime;
    private double m_Due = double.NaN;

    private Wait(float seconds, bool realTime) => (m_Seconds, m_RealTime) = (seconds, realTime);

    private Wait(Func<bool> condition) => m_Condition = condition;

    /// <summary>Waits for the end of the next physics step, after its contacts.</summary>
    public static Wait Step { get; } = new(0, false);

    /// <summary>In game time.</summary>
    public static Wait Seconds(float seconds) => new(seconds, realTime: false);

    /// <summary>In real time, which also passes while the game is paused.</summary>
    public static Wait RealSeconds(float seconds) => new(seconds, realTime: true);

    /// <summary>The condition is checked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(condition);

    internal void Begin() => m_Due = (m_RealTime ? Clock.Real : Clock.Now) + m_Seconds;

    internal bool IsOver => m_Condition?.Invoke() ?? (m_RealTime ? Clock.Real : Clock.Now) >= m_Due - 1e-6;
}
