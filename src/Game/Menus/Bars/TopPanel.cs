using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The balances and the ways to the settings.</summary>
public sealed class TopPanel : Element
{
    public TopPanel() => (Anchor, Shown) = (Anchor.Fill, true);
}
