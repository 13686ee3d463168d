namespace Duneshift.Game.Core.State;

/// <summary>The bet room that the player last chose with a car of each tier.</summary>
public sealed class RoomSelectionModel
{
    public Dictionary<int, int> TierRooms { get; set; } = [];
}
