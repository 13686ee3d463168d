using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>
/// The header of a page. The panel that owns it animates its position, size and colors when the page changes, and sets its final
/// look.
/// </summary>
public class AnimatableTabItem : Pressable
{
    private static readonly Color m_RestingText = new(216, 213, 214);
    private static readonly Color m_RestingBar = new(137, 137, 137);

    private Vector2? m_AnimatePos;
    private Vector2? m_AnimateSize;
    private int m_TextFontSize;

    public AnimatableTabItem()
    {
        Children =
        [
            MainBG = new Image { Anchor = Anchor.Fill, Radius = Measure.InnerRadius },
            TabText = new Label { Anchor = Anchor.Fill, Margin = new Edges(20, 0), Align = TextAlign.Center, Weight = FontWeight.Bold },
        ];
    }

    public Image MainBG { get; }

    public Label TabText { get; }

    public Element PanelRect => this;

    /// <summary>Shown beside the selected tab.</summary>
    public Element? Sides { get; init => field = Take(value); }

    public Element? Arrow { get; init => field = Take(value); }

    public Element? UnselectedBar { get; init => field = Take(value); }

    public Image? SelectedBar { get; init => field = Take(value); }

    public Image? Icon { get; init => field = Take(value); }

    public Color SelectedColor { get; set; } = Palette.Orange;

    /// <summary>Sets the look of the unselected tab, and applies it.</summary>
    public void InitPanel(Vector2? animatePos, Vector2? animateSize, int textFontSize)
    {
        (m_AnimatePos, m_AnimateSize, m_TextFontSize) = (animatePos, animateSize, textFontSize);
        HidePanel();
    }

    public void HidePanel()
    {
        if (m_AnimatePos is { } position) Position = position;
        if (m_AnimateSize is { } size) Size = size;
        TabText.FontSize = m_TextFontSize;
        TabText.Color = m_RestingText;
        Show(Sides, false);
        Show(Arrow, false);
        Show(SelectedBar, false);
        if (UnselectedBar != null) UnselectedBar.Shown = true;
        else ShowBar(m_RestingBar);
        MainBG.Color = Palette.Steel;
        Icon?.Color = m_RestingText;
    }

    /// <summary>Adds the change to or from the selected tab's colors to the start of a sequence.</summary>
    public void AnimateColors(Sequence sequence, bool isSelected, float seconds)
    {
        var text = isSelected ? Palette.Ink : m_RestingText;
        sequence.Insert(0, TabText.ColorTo(text, seconds));
        if (Icon != null) sequence.Insert(0, Icon.ColorTo(text, seconds));
        sequence.Insert(0, MainBG.ColorTo(isSelected ? Palette.Paper : Palette.Steel, seconds));
    }

    public void UpdatePanel(bool enabled)
    {
        Show(Sides, enabled);
        Show(Arrow, enabled);
        Show(SelectedBar, enabled);
        if (UnselectedBar != null) UnselectedBar.Shown = !enabled;
        else ShowBar(enabled ? SelectedColor : m_RestingBar);
    }

    private static void Show(Element? element, bool shown)
    {
        element?.Shown = shown;
    }

    /// <summary>With only one bar, it stays visible and changes its color.</summary>
    private void ShowBar(Color color)
    {
        if (SelectedBar == null) return;
        SelectedBar.Shown = true;
        SelectedBar.Color = color;
    }

    private T? Take<T>(T? part) where T : Element => part == null ? null : Add(part);
}
