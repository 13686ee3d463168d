/*
 * Draws the tick box at the left, centered vertically, and the text in the remaining width. The
 * base toggle keeps the state; a use is passed to it first, then the click sounds.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A box that the player can tick, with a text beside it.</summary>
public sealed class CheckBox : Toggle, IHasText
{
    private const float BoxSize = 44;

    public string Text { get; set => Change(ref field, value); } = "";

    protected override void OnUsed()
    {
        base.OnUsed();
        SoundManager.Instance.PlayButtonClick();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var box = new Area(2, (area.Height - BoxSize) / 2, BoxSize, BoxSize);
        painter.Box(box, Palette.Ink.WithAlpha(0.55f), Measure.InnerRadius);
        // Focus outranks the tick, so a focused box has an orange frame even when ticked.
        // Otherwise an empty box's frame brightens from 0.4 to 0.7 alpha as Hover goes from 0 to
        // 1.
        painter.Frame(box, IsFocused ? Palette.Orange : IsOn ? Palette.Green : Palette.Chalk.WithAlpha(0.4f + 0.3f * Hover), 3, Measure.InnerRadius);
        if (IsOn) painter.Icon(Icons.Check, box.Center, 28, Palette.Green);
        var words = new Area(BoxSize + 18, 0, area.Width - BoxSize - 18, area.Height);
        painter.Caption(words, Text, TextSize.Row, FontWeight.Medium, Palette.Chalk, align: TextAlign.Left);
    }
}
