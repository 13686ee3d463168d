/*
 * Draws a faint plate with a caption whose look follows from the state kept by the base class,
 * while its own properties are set through Change.
 */
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>A plain button with a text, an icon, or both.</summary>
public class Button : Pressable, IHasText
{
    public Button() => Size = new Vector2(240, 80);

    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; set => Change(ref field, value); }

    public Color IconColor { get; set => Change(ref field, value); } = Palette.Chalk;

    public float FontSize { get; set => Change(ref field, value); } = TextSize.Button;

    protected internal override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Pressing takes back what hovering adds: 0.13 at rest, 0.22 under the pointer, and 0.13
        // again when fully pressed. A disabled button ignores both.
        var strength = Usable ? 0.13f + 0.09f * Hover - 0.09f * Press : 0.05f;
        painter.Box(painter.Area, Palette.Chalk.WithAlpha(strength));
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3);
        var color = Usable ? Palette.Chalk : Palette.Ash.WithAlpha(0.8f);
        painter.Caption(painter.Area.Inset(new Edges(12, 0)), Text, FontSize, FontWeight.Bold, color, Icon, Usable ? IconColor : color);
        painter.EndTransform();
    }
}
