using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Counts the wheel's notches, for what it turns page by page. A touchpad sends many small parts for a single swipe, which together
/// count as one notch.
/// </summary>
public sealed class WheelSteps
{
    /// <summary>A swipe ends when nothing has come for this long.</summary>
    private const double SecondsOfRest = 0.15;

    private double m_LastTurn;
    private bool m_IsSwipe;

    /// <summary>Takes a turn of the wheel. Returns 1 for a step forward, -1 for one back and 0 for none.</summary>
    public int Take(Vector2 turn)
    {
        var goesOn = m_IsSwipe && Clock.Real - m_LastTurn < SecondsOfRest;
        m_LastTurn = Clock.Real;
        m_IsSwipe = goesOn || !float.IsInteger(turn.X) || !float.IsInteger(turn.Y);
        return goesOn ? 0 : Math.Sign(turn.X - turn.Y);
    }
}
