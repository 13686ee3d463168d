namespace Duneshift.Engine.Interface;

/// <summary>Darkens an edge of the screen behind text, with a soft gradient.</summary>
public class Scrim : Element
{
    public Color Top { get; set => Change(ref field, value); } = Palette.Ink.WithAlpha(0.66f);

    public Color Bottom { get; set => Change(ref field, value); } = Palette.Ink.WithAlpha(0);

    protected internal override void OnDraw(Painter painter) => painter.Scrim(painter.Area, Top, Bottom);
}
