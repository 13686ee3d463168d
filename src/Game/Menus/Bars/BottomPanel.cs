using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The cars, their price and the button that leads on.</summary>
public sealed class BottomPanel : Element
{
    public BottomPanel() => (Anchor, Shown) = (Anchor.Fill, true);
}
