using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Selects one of several tabs, and animates it and the previous one.</summary>
/// <param name="tabs">None is selected at first.</param>
/// <param name="move">Adds a tab's animation to a sequence; true if the tab gets selected.</param>
public sealed class TabSelection(IReadOnlyList<AnimatableTabItem> tabs, Action<Sequence, AnimatableTabItem, bool> move)
{
    /// <summary>Duration of the animation.</summary>
    public const float Seconds = 0.1f;

    private Sequence? m_OpenSequence;

    /// <summary>For tabs on one base line, with the selected one larger.</summary>
    public static TabSelection Growing(
        IReadOnlyList<AnimatableTabItem> tabs, Vector2 restingSize, Vector2 selectedSize, float restingText, float selectedText)
    {
        foreach (var tab in tabs) tab.InitPanel(null, restingSize, (int)restingText);
        return new TabSelection(tabs, (sequence, tab, isSelected) =>
        {
            sequence.Insert(0, tab.SizeTo(isSelected ? selectedSize : restingSize, Seconds));
            sequence.Insert(0, tab.TabText.DoFontSize(isSelected ? selectedText : restingText, Seconds));
        });
    }

    /// <summary>The index of the selected tab, or null before the first choice.</summary>
    public int? Current { get; private set; }

    public void Select(int tab)
    {
        if (tab == Current) return;
        Canvas.FadeChanges();
        m_OpenSequence?.Kill(complete: true);
        m_OpenSequence = new Sequence();
        Animate(tabs[tab], isSelected: true);
        if (Current is { } last) Animate(tabs[last], isSelected: false);
        Current = tab;
    }

    private void Animate(AnimatableTabItem tab, bool isSelected)
    {
        move(m_OpenSequence!, tab, isSelected);
        tab.AnimateColors(m_OpenSequence!, isSelected, Seconds);
        m_OpenSequence!.AppendCallback(() => tab.UpdatePanel(isSelected));
    }
}
