using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>The dealer's hall, where one car at a time is shown.</summary>
public sealed class CarDealer : Component
{
    /// <summary>The car's position and direction.</summary>
    public SceneObject? VehicleSlot;

    protected override void OnCreated()
    {
        if (GarageManager.Instance is { } garage) garage.CarDealer = this;
    }

    protected override void OnDestroyed()
    {
        if (GarageManager.Instance is { } garage && garage.CarDealer == this) garage.CarDealer = null;
    }
}
