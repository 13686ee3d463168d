using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The carousel of roads.</summary>
public sealed class MapSelectPanel : Element
{
    public MapSelectPanel() => (Anchor, Shown) = (Anchor.Fill, false);
}
