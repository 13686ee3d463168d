using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The stroke between speed and gear.</summary>
public sealed class GearStroke : Element
{
    protected override void OnDraw(Painter painter) => painter.Leaning(painter.Area, Palette.Orange, 2);
}
