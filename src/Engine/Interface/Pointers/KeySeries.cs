using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Notices the second press of two quick ones. It is meant for what the first one hit, also if that has led on and something else is
/// marked now.
/// </summary>
internal sealed class KeySeries
{
    /// <summary>
    /// Counted from the last press that had an effect, so that who goes on pressing comes through. Players who know the way to a race
    /// press up to four times a second, and mean each press.
    /// </summary>
    private const double MostSecondsBetween = 0.24;

    private Element? m_Aim;
    private double m_End;

    public void Forget() => (m_Aim, m_End) = (null, 0);

    /// <summary>Whether a key is meant for the element that is marked.</summary>
    public bool Takes(in InputEvent what, Element? marked)
    {
        if (what.Kind != InputKind.KeyDown) return true;
        if (what.Key is not (Key.Enter or Key.Space or Key.PadSouth))
        {
            // Who moves the mark sees where it is.
            Forget();
            return true;
        }

        if (marked != m_Aim && Clock.Real < m_End) return false;
        (m_Aim, m_End) = (marked, Clock.Real + MostSecondsBetween);
        return true;
    }
}
