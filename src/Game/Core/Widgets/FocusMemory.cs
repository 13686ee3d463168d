using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Returns the keyboard focus to the element that had it before a window opened.</summary>
public sealed class FocusMemory
{
    private Element? m_Below;

    /// <summary>
    /// Must be called before the window sets the focus. The button that has just bought something may be gone, but its neighbours
    /// then take the focus.
    /// </summary>
    public void Remember() => m_Below = Focus.Current ?? Focus.Suggested ?? Focus.Last;

    public void Restore()
    {
        if (m_Below is { Alive: true } below) Return(below);
        m_Below = null;
    }

    /// <summary>
    /// Call it when any window closes: it may lie beneath this memory's own one, as an offer whose pack has just been paid for. Then
    /// the focus returns to where that window would have returned it.
    /// </summary>
    internal void Leave(Popup closed, FocusMemory itsMemory)
    {
        if (m_Below is { Alive: true } below && below.Object.GetAbove<Popup>() == closed) m_Below = itsMemory.m_Below;
    }

    /// <summary>
    /// The element may have disappeared behind the window, as the way to a rematch does when the rival leaves. Then what has been
    /// suggested since takes its place.
    /// </summary>
    private static void Return(Element below) => Focus.Suggest(below.Object.ActiveInTree ? below : Focus.Suggested ?? below);
}
