using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>
/// A mouse can't hold the pedal and another control at once. So the throttle stays down while it steers, if it held the pedal
/// just before.
/// </summary>
public sealed class MouseThrottle
{
    /// <summary>Enough for the way from one control to the other.</summary>
    private const float MostSecondsBetween = 1.5f;

    private double m_LastHeld = double.NegativeInfinity;

    public bool IsDown { get; private set; }

    /// <summary>Whether the mouse held a control so recently that it may be on its way to the next one.</summary>
    public bool IsOnItsWay => Clock.Real - m_LastHeld < MostSecondsBetween;

    /// <param name="accelerates">Whether the pedal or the nitro is held.</param>
    /// <param name="steers">Whether the steering control is held.</param>
    /// <param name="brakes">Whether the brake is held, which ends it.</param>
    public void Update(bool accelerates, bool steers, bool brakes)
    {
        var isMouse = (accelerates || steers) && IsMouseDown();
        IsDown = isMouse && steers && !brakes && IsOnItsWay;
        if (brakes) m_LastHeld = double.NegativeInfinity;
        else if (IsDown || (isMouse && accelerates)) m_LastHeld = Clock.Real;
    }

    private static bool IsMouseDown()
    {
        for (var i = 0; i < Input.Pointers.Count; i++)
            if (Input.Pointers[i] is { Id: 0, IsDown: true }) return true;
        return false;
    }
}
