using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>The strip of cars: the player's own, or those that the dealer sells.</summary>
public sealed class CarsPanel : Element
{
    public CarsPanel() => (Anchor, Shown) = (Anchor.Fill, true);
}
