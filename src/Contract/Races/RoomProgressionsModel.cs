namespace Duneshift.Contract;

/// <summary>A player's progress in the bet rooms, in their order.</summary>
internal class RoomProgressionsModel
{
    /// <summary>The most trophies that the player ever had. Unlocked rooms stay open even if trophies are lost.</summary>
    public int MaxTrophyReached { get; set; }

    public List<RoomProgressModel> ROOMS { get; init; } = [];
}
