using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>A place for one car in the player's room.</summary>
public sealed class GarageSlot(SceneObject place)
{
    public Vector3 Position { get; } = place.Position;

    public Vector3 Forward { get; } = place.Forward;

    public GameCar? Car { get => field.OrNone(); set; }
}
