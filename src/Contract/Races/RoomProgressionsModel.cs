namespace Duneshift.Contract;

/// <summary>How far a player is in the bet rooms, in their order.</summary>
internal class RoomProgressionsModel
{
    /// <summary>Rooms once unlocked stay open, also when trophies are lost again.</summary>
    public int MaxTrophyReached { get; set; }

    public List<RoomProgressModel> ROOMS { get; init; } = [];
}
