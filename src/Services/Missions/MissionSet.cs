namespace Duneshift.Services.Missions;

/// <summary>The missions of a group that a player was handed out together.</summary>
/// <param name="Turn">How many sets of the group the player had before.</param>
/// <param name="PlayerLevel">Of that day; the rewards don't grow under the player's hands.</param>
internal sealed record MissionSet(string Group, int Turn, int PlayerLevel)
{
    /// <summary>Epoch seconds at which it was handed out.</summary>
    public long Acquired { get; set; }

    /// <summary>All its missions were claimed once; those that begin again can't finish the day a second time.</summary>
    public bool IsFinished { get; set; }

    public List<MissionState> Missions { get; init; } = [];
}
