/*
 * Draws the button in layers: ground, hover tint, focus frame, then caption and icon. BeginPressed
 * opens a transform around them all, so EndTransform must stay last.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A button for something that can't be undone, with red text or a red background.</summary>
public sealed class DangerButton : Pressable, IHasText
{
    private static readonly Color m_Ground = new(196, 30, 44);

    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; init; }

    public bool IsFilled { get; init; }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        if (IsFilled) painter.Box(painter.Area, m_Ground.WithAlpha(Usable ? 1 : 0.35f));
        if (Hover > 0 && Usable) painter.Box(painter.Area, (IsFilled ? Palette.Chalk : Palette.Red).WithAlpha(0.14f * Hover));
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3);
        // Being unusable outranks the style: the caption turns ash whether or not the button is
        // filled. Chalk is used only on the red ground, where red text would vanish.
        var color = !Usable ? Palette.Ash : IsFilled ? Palette.Chalk : Palette.Red;
        painter.Caption(painter.Area.Inset(new Edges(16, 0)), Text, TextSize.Button, FontWeight.Bold, color, Icon);
        painter.EndTransform();
    }
}
