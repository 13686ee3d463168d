using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>The player's own room, with the positions of cars, driver and camera.</summary>
public sealed class UserGarage : Component
{
    private const int SlotLayer = 22;
    private const float FarthestTap = 50;

    /// <summary>The driver's position and direction.</summary>
    public SceneObject? CharacterPosition;

    /// <summary>The camera leaves through here for a garage with a higher number.</summary>
    public SceneObject? NextGaragePoint;

    /// <summary>The camera leaves through here for a garage with a lower number.</summary>
    public SceneObject? PreviousGaragePoint;

    /// <summary>The number on the wall.</summary>
    public WorldText? GarageText;

    /// <summary>The positions of the cars, each with a collider for taps.</summary>
    public List<SceneObject> Slots = [];

    /// <summary>The first slot that a ray hits, except the given one; -1 for none.</summary>
    public int GetSlotByRay(Vector3 origin, Vector3 direction, int excludeIndex)
    {
        foreach (var hit in RoadPhysics.RayThrough(origin, direction, FarthestTap, CollisionLayers.Mask(SlotLayer)))
        {
            var slot = Slots.IndexOf(hit.Collider.Object);
            if (slot >= 0 && slot != excludeIndex) return slot;
        }

        return -1;
    }

    protected override void OnCreated()
    {
        if (GarageManager.Instance is { } garage) garage.UserGarage = this;
    }

    protected override void OnDestroyed()
    {
        if (GarageManager.Instance is { } garage && garage.UserGarage == this) garage.UserGarage = null;
    }
}
