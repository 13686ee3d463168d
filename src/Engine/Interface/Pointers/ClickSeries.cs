using Duneshift.Engine.Time;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Notices the further presses of a double click. They are meant for what the first one hit, also if that has closed a window and
/// something else is under the mouse now.
/// </summary>
internal sealed class ClickSeries
{
    private const double MostSecondsBetween = 0.4;

    /// <summary>In window pixels: hands aren't quite still while they click.</summary>
    private const float MostDistance = 12;

    private Pressable? m_Aim;
    private IDragHandler? m_List;
    private Vector2 m_Place;
    private double m_End;

    public void Forget() => (m_Aim, m_List, m_End) = (null, null, 0);

    /// <summary>Whether a press is meant for the element that it hits.</summary>
    public bool Takes(Element target, Vector2 position)
    {
        var aim = target.Object.GetAbove<Pressable>();
        var list = target.Object.GetAbove<IDragHandler>();
        var isFurther = Clock.Real < m_End && Vector2.Distance(position, m_Place) <= MostDistance;
        (m_Place, m_End) = (position, Clock.Real + MostSecondsBetween);
        // The rows of a list may follow each other under the mouse, for example those with rewards to claim. But one without a reward
        // has another button there.
        var isNextRow = list != null && ReferenceEquals(list, m_List) && aim?.GetType() == m_Aim?.GetType();
        if (isFurther && aim != m_Aim && !isNextRow) return false;
        (m_Aim, m_List) = (aim, list);
        return true;
    }
}
