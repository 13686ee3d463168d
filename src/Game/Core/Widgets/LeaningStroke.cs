using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>The orange stroke of the game's logo, used between speed and gear, and beside the player's own row.</summary>
public sealed class LeaningStroke : Element
{
    protected override void OnDraw(Painter painter) => painter.Leaning(painter.Area, Palette.Orange, 2);
}
