namespace Duneshift.Contract;

/// <summary>A new player's progress in the gifts of the first days.</summary>
internal sealed record UserLandingDailyRewardModel
{
    /// <summary>In epoch seconds.</summary>
    public long claimedTime { get; set; }

    /// <summary>The last one taken; -1 before the first.</summary>
    public int claimedIndex { get; set; } = -1;
}
