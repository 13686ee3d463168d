using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>Scenery that moves with the player's car, and its position relative to it.</summary>
public sealed class GameObjectOffset
{
    public SceneObject? Prefab { get; set; }

    public Vector3 Offset { get; set; }
}
