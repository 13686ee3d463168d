using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Holds back presses that are meant for what was marked a moment ago: the game has moved the mark since, or the first of two quick
/// presses has led on. A copy remembers how things stood.
/// </summary>
internal struct KeySeries
{
    /// <summary>Until players have seen where the game has moved the mark.</summary>
    private const double SecondsToSee = 0.4;

    /// <summary>
    /// Counted from the last press that had an effect, so that who goes on pressing comes through. Players who know the way to a race
    /// press up to four times a second, and mean each press.
    /// </summary>
    private const double MostSecondsBetween = 0.24;

    private Element? m_Aim;
    private double m_End;
    private double m_SeenFrom;

    /// <summary>Whether the player can't have seen yet what is marked now.</summary>
    public readonly bool IsUnseen => Clock.Real < m_SeenFrom;

    /// <summary>Call it when the game itself moves the mark.</summary>
    public void Lead() => m_SeenFrom = Clock.Real + SecondsToSee;

    /// <summary>Call it when players have moved the mark: they see where it is.</summary>
    public void Forget() => this = default;

    /// <summary>Whether a key is meant for the element that is marked.</summary>
    public bool Takes(in InputEvent what, Element? marked)
    {
        // In a text field Space writes a blank.
        var isPress = what.Key is Key.Enter or Key.PadSouth || (what.Key == Key.Space && marked is not TextField);
        if (what.Kind != InputKind.KeyDown || !isPress) return true;
        if (IsUnseen && marked is not IFocusable { IsExpected: true }) return false;
        if (marked != m_Aim && Clock.Real < m_End) return false;
        (m_Aim, m_End) = (marked, Clock.Real + MostSecondsBetween);
        return true;
    }
}
