using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Red words: what they do can't be undone.</summary>
public sealed class DangerButton : Pressable, IHasText
{
    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; init; }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        if (Hover > 0) painter.Box(painter.Area, Palette.Red.WithAlpha(0.14f * Hover));
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3);
        painter.Caption(painter.Area.Inset(new Edges(16, 0)), Text, TextSize.Button, FontWeight.Bold, Palette.Red, Icon);
        painter.EndTransform();
    }
}
