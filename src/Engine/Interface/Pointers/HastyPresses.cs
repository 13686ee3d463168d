using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>Presses, with a key or a pointer, that were meant for what was at the same place a moment ago.</summary>
public static class HastyPresses
{
    private const float Moment = 0.4f;

    private static double m_End;

    static HastyPresses() => HostReset.Register(() => m_End = 0);

    public static bool AreIgnored => Clock.Real < m_End;

    /// <summary>Call it when something comes under the keys or the mouse that the player hasn't seen yet.</summary>
    /// <param name="seconds">Longer after a film, during which many press again and again.</param>
    public static void Ignore(float seconds = Moment) => m_End = Math.Max(m_End, Clock.Real + seconds);

    /// <summary>The same for a player with keys. The mouse hits what it points at, and may be on its way to something else.</summary>
    public static void IgnoreKeys()
    {
        if (Focus.IsByKeys) Ignore();
    }
}
