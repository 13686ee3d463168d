using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of game modes.</summary>
public sealed class GameModePanel : Element
{
    public GameModePanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void UpdatePanel(bool visible) => Shown = visible;

    /// <summary>Whether the player's level is too low for the chosen mode.</summary>
    public bool LockedCheck() => false;
}
