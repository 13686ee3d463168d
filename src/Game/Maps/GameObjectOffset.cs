using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>Scenery that travels with the player's car, and where it stands relative to it.</summary>
public sealed class GameObjectOffset
{
    public SceneObject? Prefab { get; set; }

    public Vector3 Offset { get; set; }
}
