namespace Duneshift.Engine.Interface;

/// <summary>A square glass button with an icon, for use over the 3D picture.</summary>
public class IconButton : Pressable
{
    public IconButton() => Size = new Vector2(76);

    public Icon? Icon { get; set => Change(ref field, value); }

    /// <summary>Size of the icon as a share of the button.</summary>
    public float IconShare { get; set => Change(ref field, value); } = 0.52f;

    public Color Color { get; set => Change(ref field, value); } = Palette.Chalk;

    /// <summary>False to show only the icon.</summary>
    public bool HasGlass { get; init; } = true;

    /// <summary>Shows a dot at the corner when there is something new.</summary>
    public bool HasNews { get; set => Change(ref field, value); }

    protected internal override float Overhang => 14;

    protected internal override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        if (HasGlass) painter.Glass(area);
        if (Hover > 0 && Usable) painter.Box(area, Palette.Chalk.WithAlpha(0.14f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var color = Usable ? Color.Lerp(Color, Palette.Cyan, Press) : Palette.Ash;
        if (Icon != null) painter.Icon(Icon, area.Center, MathF.Min(area.Width, area.Height) * IconShare, color);
        if (HasNews) painter.NewsDot(new Vector2(area.Right - 7, area.Y + 7));
        painter.EndTransform();
    }
}
