namespace Duneshift.Engine.Interface;

/// <summary>Darkness behind texts at an edge of the screen, so soft that it shows no edge of its own.</summary>
public class Scrim : Element
{
    public Color Top { get; set => Change(ref field, value); } = Palette.Ink.WithAlpha(0.66f);

    public Color Bottom { get; set => Change(ref field, value); } = Palette.Ink.WithAlpha(0);

    protected internal override void OnDraw(Painter painter) => painter.Scrim(painter.Area, Top, Bottom);
}
