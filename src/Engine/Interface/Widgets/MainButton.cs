using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>The slanted orange button that takes the player forward. Every screen has at most one.</summary>
public class MainButton : Pressable, IHasText
{
    public MainButton() => Size = new Vector2(388, 112);

    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; set => Change(ref field, value); } = Icons.Forward;

    public float FontSize { get; set => Change(ref field, value); } = TextSize.MainButton;

    /// <summary>Dimmed, with a lock. It can still be pressed, to find out what is missing.</summary>
    public bool Locked { get; set => Change(ref field, value); }

    /// <summary>Continues to the right edge of the screen.</summary>
    public bool Bleeds { get; init; }

    /// <summary>The focus mark is drawn beside the button.</summary>
    protected internal override float Overhang => IsFocused ? 22 : base.Overhang;

    protected internal override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var top = Mix(new Color(255, 97, 25), new Color(255, 129, 66), new Color(217, 62, 6));
        var bottom = Mix(new Color(224, 64, 10), new Color(249, 85, 15), new Color(200, 56, 4));
        var isDim = Locked || !Usable;
        if (isDim) (top, bottom) = (top.Times(Palette.Locked), bottom.Times(Palette.Locked));
        var area = painter.Area;
        painter.Leaning(area, new Fill(top, bottom), rightLeans: !Bleeds);
        if (IsFocused) painter.Leaning(new Area(area.X - 20, area.Y, 14 + area.Height * Measure.Lean, area.Height), Palette.Chalk, 3);
        var lean = area.Height * Measure.Lean;
        DrawContent(painter, area.Inset(new Edges(lean + 12, 0, Bleeds ? 28 : lean + 12, 0)), isDim ? Palette.Locked : Color.White);
        painter.EndTransform();
    }

    /// <summary>Draws the button's text and icon.</summary>
    protected virtual void DrawContent(Painter painter, in Area area, Color color) => painter.Caption(
        area, Text, FontSize, FontWeight.ExtraBold, color, Locked ? Icons.Lock : Icon, leans: true, iconIsBehind: true);

    private Color Mix(Color normal, Color hovered, Color pressed) =>
        Color.Lerp(Color.Lerp(normal, hovered, Hover), pressed, Press);
}
