namespace Duneshift.Engine.Interface;

/// <summary>The background of a page over the 3D picture, which shows through while the rest of the interface is gone.</summary>
public sealed class Veil : Image
{
    protected internal override void OnDraw(Painter painter) => painter.Veil(painter.Area, Color);
}
