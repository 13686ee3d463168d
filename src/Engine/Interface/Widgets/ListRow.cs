using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>A row of a list with an icon and a name. A control or value at its right is added as a child.</summary>
public class ListRow : Pressable, IHasText
{
    public ListRow() => Size = new Vector2(900, 92);

    public string Text { get; set => Change(ref field, value); } = "";

    public Icon? Icon { get; set => Change(ref field, value); }

    /// <summary>Width at the right that is kept free for that child.</summary>
    public float RoomAtRight { get; init; } = 380;

    protected internal override float Overhang => 16;

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(new Area(0, area.Bottom - 1.5f, area.Width, 1.5f), Palette.Chalk.WithAlpha(0.08f), 0);
        if (Hover > 0)
        {
            painter.Box(area.Inset(new Edges(0, 8)), Palette.Chalk.WithAlpha(0.09f * Hover));
            painter.Leaning(Area.Around(new Vector2(1, area.Center.Y), 18, 40), Palette.Orange.WithAlpha(Hover), 3);
        }

        if (Icon != null) painter.Icon(Icon, new Vector2(50, area.Center.Y), 34, Palette.Paper);
        var left = Icon == null ? 32 : 88;
        painter.Caption(
            area with { X = left, Width = area.Width - left - RoomAtRight }, Text, TextSize.Row, FontWeight.Medium,
            Usable ? Palette.Chalk : Palette.Ash, align: TextAlign.Left);
    }
}
