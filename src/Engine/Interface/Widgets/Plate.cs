namespace Duneshift.Engine.Interface;

/// <summary>The background of a panel or card.</summary>
public class Plate : Element
{
    /// <summary>Uses smoked glass instead of the color, for panels over the 3D picture.</summary>
    public bool IsGlass { get; init; }

    public Color Color { get; set => Change(ref field, value); } = Palette.Raised;

    public Color FrameColor { get; set => Change(ref field, value); } = Color.Clear;

    public float FrameWidth { get; set => Change(ref field, value); } = 2;

    public float Radius { get; set => Change(ref field, value); } = Measure.Radius;

    public bool CastsShadow { get; set => Change(ref field, value); }

    protected internal override float Overhang => CastsShadow ? 56 : 2;

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        if (CastsShadow) painter.Shadow(area, radius: Radius);
        if (IsGlass) painter.Glass(area, radius: Radius);
        else painter.Box(area, Color, Radius);
        if (FrameColor.A > 0) painter.Frame(area, FrameColor, FrameWidth, Radius);
    }
}
