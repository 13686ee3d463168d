using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>The player's own room: where cars, driver and camera have their places.</summary>
public sealed class UserGarage : Component
{
    /// <summary>Where the cars take their reflections from.</summary>
    public SceneObject? InteriorReflectionProbe;

    /// <summary>Where the driver stands, and which way he looks.</summary>
    public SceneObject? CharacterPosition;

    /// <summary>The camera leaves through here for a garage with a higher number.</summary>
    public SceneObject? NextGaragePoint;

    /// <summary>The camera leaves through here for a garage with a lower number.</summary>
    public SceneObject? PreviousGaragePoint;

    /// <summary>The number on the wall.</summary>
    public WorldText? GarageText;

    /// <summary>Where the cars stand, each with a collider that catches taps.</summary>
    public List<SceneObject> Slots = [];
}
