using Duneshift.Engine.Interface;

namespace Duneshift.Game.Social;

/// <summary>Stands beside the player's own row.</summary>
internal sealed class LeaningMark : Element
{
    protected override void OnDraw(Painter painter) => painter.Leaning(painter.Area, Palette.Orange, 2);
}
