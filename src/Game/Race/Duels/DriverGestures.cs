using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Race.Duels;

/// <summary>The driver cheers after getting past the opponent, and swears when left behind; never twice the same in a row.</summary>
public sealed class DriverGestures
{
    private const float SecondsBetween = 5;
    private const float LeadToCheer = 3;
    private const float LagToSwear = 10;

    private double m_LastTime = -100;
    private float m_LastGap;

    /// <param name="hands">The player's.</param>
    /// <param name="lead">How far the player is ahead of the opponent, in metres.</param>
    public void Update(Hands hands, float lead)
    {
        if (Clock.Real - m_LastTime < SecondsBetween) return;
        if (lead > LeadToCheer && m_LastGap <= 0) hands.AnimateWin();
        else if (lead < -LagToSwear && m_LastGap >= 0) hands.AnimateLose(force: false);
        else return;
        (m_LastTime, m_LastGap) = (Clock.Real, lead);
    }
}
