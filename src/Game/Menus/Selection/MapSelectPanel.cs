using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of roads.</summary>
public sealed class MapSelectPanel : Element
{
    public MapSelectPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void UpdatePanel(bool visible) => Shown = visible;

    /// <summary>Whether the player's level is too low for the chosen road.</summary>
    public bool LockedCheck() => false;
}
