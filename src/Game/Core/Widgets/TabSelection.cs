using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Which of several tabs is selected; the one before goes back to rest as the next one comes forward.</summary>
/// <param name="tabs">They rest at first.</param>
/// <param name="move">Adds to a sequence how a tab comes forward, or goes back.</param>
public sealed class TabSelection(IReadOnlyList<AnimatableTabItem> tabs, Action<Sequence, AnimatableTabItem, bool> move)
{
    /// <summary>How long either takes.</summary>
    public const float Seconds = 0.1f;

    private Sequence? m_OpenSequence;

    /// <summary>For tabs on one base line, of which the selected one is larger.</summary>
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

    /// <summary>The tab's place, or nothing before the first choice.</summary>
    public int? Current { get; private set; }

    public void Select(int tab)
    {
        if (tab == Current) return;
        m_OpenSequence?.Kill(complete: true);
        m_OpenSequence = new Sequence();
        Animate(tabs[tab], isSelected: true);
        if (Current is { } last) Animate(tabs[last], isSelected: false);
        Current = tab;
    }

    private void Animate(AnimatableTabItem tab, bool isSelected)
    {
        move(m_OpenSequence!, tab, isSelected);
        tab.Light(m_OpenSequence!, isSelected, Seconds);
        m_OpenSequence!.AppendCallback(() => tab.UpdatePanel(isSelected));
    }
}
