using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>The settings for one time of day in one season.</summary>
public sealed class MapDaylightSettings
{
    public DayStatus DayTime { get; set; }

    public Vector4 FogColor { get; set; }

    public Vector4 AmbientLight { get; set; }

    /// <summary>The parent of the lights for this time of day.</summary>
    public SceneObject? LightsParent { get; set; }

    /// <summary>Becomes a child of the object that follows the player's car.</summary>
    public SceneObject? MovingWithUserCar { get; set; }
}
