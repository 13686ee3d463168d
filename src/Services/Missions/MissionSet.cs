namespace Duneshift.Services.Missions;

/// <summary>The missions of a group that a player was handed out together.</summary>
/// <param name="Turn">How many sets of the group the player had before.</param>
/// <param name="PlayerLevel">The player's level on that day. It fixes the rewards until the next set.</param>
internal sealed record MissionSet(string Group, int Turn, int PlayerLevel)
{
    /// <summary>Epoch seconds at which it was handed out.</summary>
    public long Acquired { get; init; }

    /// <summary>Whether all its missions were claimed. Restarted missions can't finish the day a second time.</summary>
    public bool IsFinished { get; set; }

    public List<MissionState> Missions { get; init; } = [];
}
