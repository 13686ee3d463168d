using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>
/// A time bonus to collect on a challenge course. The race creates it, and reads it when the player's car touches it.
/// </summary>
public sealed class TimePickup : Component
{
    /// <summary>Its index in the level's list of pickups.</summary>
    public int Index { get; set; }

    public TimePickupData? Data { get; set; }
}
