using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Catches presses that are meant for the room behind the menus.</summary>
public sealed class GarageControl : Element
{
    public GarageControl() => (Anchor, Shown) = (Anchor.Fill, true);
}
