using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>One time of day within one season.</summary>
public sealed class MapDaylightSettings
{
    public DayStatus DayTime { get; set; }

    public Vector4 FogColor { get; set; }

    public Vector4 AmbientLight { get; set; }

    /// <summary>Groups the lights of this time of day.</summary>
    public SceneObject? LightsParent { get; set; }

    /// <summary>Moved under the object that follows the player's car.</summary>
    public SceneObject? MovingWithUserCar { get; set; }
}
