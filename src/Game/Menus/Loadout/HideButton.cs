/*
 * Draws a button whose text, icon and colour name the action that a press will perform, not the
 * present state. It doesn't switch IsHidden itself: LoadoutItem does so on a click, together with
 * its entry, to keep the two equal.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>Hides an entry from the race, or shows it again.</summary>
public sealed class HideButton : Pressable
{
    public bool IsHidden { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        painter.Box(painter.Area, Palette.Chalk.WithAlpha(0.09f * Hover), Measure.InnerRadius);
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3, Measure.InnerRadius);
        painter.Caption(
            painter.Area.Inset(new Edges(10, 0)),
            Localization.Localize(IsHidden ? "ID_Unhide" : "ID_Hide", GuiLocalize.CaseType.AllUpper),
            TextSize.Label, FontWeight.Bold, IsHidden ? Palette.Green : Palette.Paper, IsHidden ? Icons.Eye : Icons.EyeOff);
        painter.EndTransform();
    }
}
