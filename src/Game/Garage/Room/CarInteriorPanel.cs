using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Lies over the view from the driver's seat.</summary>
public sealed class CarInteriorPanel : Element
{
    public CarInteriorPanel() => (Anchor, Shown) = (Anchor.Fill, false);
}
