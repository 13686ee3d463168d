using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Garage;

/// <summary>Lets the player tap on the current car: its handles open the doors, and open doors lead to the seat.</summary>
public sealed class CarTouch(GarageManager garage)
{
    private const float FarthestTap = 50;
    private const float SecondsUntilDoorsClose = 0.6f;

    /// <summary>Handles a tap. True if it hit a part of the car that has an action.</summary>
    public bool HandleRay(Vector3 origin, Vector3 direction)
    {
        if (garage.CurrentCar is not { } car || garage.IsInsideCar()) return false;
        var layers = CollisionLayers.Mask(GarageCars.HandleLayer);
        foreach (var hit in RoadPhysics.RayThrough(origin, direction, FarthestTap, layers))
        {
            var touched = hit.Collider.Object;
            if (touched == car.EnterInsideHandle && car.IsInviting)
            {
                GetIn();
                return true;
            }

            if (!car.DoorHandles.Contains(touched)) continue;
            car.ToggleDoors();
            return true;
        }

        return false;
    }

    /// <summary>Performs the action of the car's label, for keys and gamepads: open the doors, get in, or get out.</summary>
    public void Act()
    {
        if (garage.CurrentCar is not { } car) return;
        if (garage.IsInsideCar()) IngarageUI.Instance?.Screens.GoBack();
        else if (car.IsInviting) GetIn();
        else car.OpenDoors();
    }

    private void GetIn()
    {
        garage.EnterInsideCar();
        Timers.After(SecondsUntilDoorsClose, () => garage.CurrentCar?.CloseDoors(), garage);
    }
}
