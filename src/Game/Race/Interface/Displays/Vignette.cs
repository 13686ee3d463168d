using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Color from the corners of the screen, clear over the road ahead.</summary>
public sealed class Vignette : Element
{
    public Color Color { get; init; }

    protected override void OnDraw(Painter painter) => painter.Vignette(painter.Area, Color);
}
