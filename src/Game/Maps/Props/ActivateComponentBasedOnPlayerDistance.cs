using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps.Props;

/// <summary>Activates scenery only while the player's car is near, in front of or behind the object.</summary>
public sealed class ActivateComponentBasedOnPlayerDistance : Component
{
    private const int FramesBetweenChecks = 20;

    public List<Component> Components { get; set; } = [];

    public List<SceneObject> GameObjects { get; set; } = [];

    /// <summary>Metres along the road, relative to the object.</summary>
    public float ActivationRangeMax { get; set; }

    public float ActivationRangeMin { get; set; }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenChecks != 0 || RaceContext.Player.OrNone() is not { } car) return;
        var way = car.Position.Z - Object.Position.Z;
        var isNear = way > ActivationRangeMin && way < ActivationRangeMax;
        foreach (var component in Components)
            if (component.Exists()) component.Enabled = isNear;
        foreach (var place in GameObjects)
            if (place.Exists()) place.Active = isNear;
    }
}
