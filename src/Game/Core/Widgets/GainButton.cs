/*
 * Draws a green button between BeginPressed and EndTransform, which must stay paired, with the
 * focus frame over the ground and the caption on top.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A button that collects something the player has earned.</summary>
public sealed class GainButton : Pressable, IHasText
{
    public GainButton() => Size = new Vector2(240, Measure.Target);

    public string Text { get; set => Change(ref field, value); } = "";

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Hover mixes in up to a quarter of white, then Press up to a fifth of ink, so both can
        // show at once. An unusable button ignores both and gets a faint chalk ground.
        var ground = Usable ? Color.Lerp(Color.Lerp(Palette.Green, Color.White, 0.25f * Hover), Palette.Ink, 0.2f * Press) : Palette.Chalk.WithAlpha(0.05f);
        painter.Box(painter.Area, ground);
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3);
        painter.Caption(painter.Area.Inset(new Edges(12, 0)), Text, TextSize.Button, FontWeight.Bold, Usable ? Palette.Ink : Palette.Ash);
        painter.EndTransform();
    }
}
