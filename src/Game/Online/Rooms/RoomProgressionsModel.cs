namespace Duneshift.Game.Online;

/// <summary>How far the player is in the bet rooms, in their order.</summary>
public sealed class RoomProgressionsModel
{
    public int MaxTrophyReached { get; set; }

    public List<RoomProgressModel> ROOMS { get; set; } = [];
}
