using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of game modes.</summary>
public sealed class GameModePanel : Element
{
    public GameModePanel() => (Anchor, Shown) = (Anchor.Fill, false);
}
