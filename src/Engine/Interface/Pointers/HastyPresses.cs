using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Presses, with a key or a pointer, that were meant for what was at the same place a moment ago. Where only the mark for keys moves,
/// <see cref="Focus"/> sees to it.
/// </summary>
public static class HastyPresses
{
    private const float Moment = 0.4f;

    private static double m_End;

    static HastyPresses() => HostReset.Register(() => m_End = 0);

    public static bool AreIgnored => Clock.Real < m_End;

    /// <summary>Call it when something comes under the mouse that the player hasn't seen yet.</summary>
    /// <param name="seconds">Longer after a film, during which many press again and again.</param>
    public static void Ignore(float seconds = Moment) => m_End = Math.Max(m_End, Clock.Real + seconds);
}
