namespace Duneshift.Game.Store;

/// <summary>How many videos towards items the player watched today, as the services tell it.</summary>
public sealed class RewardedAdDto
{
    public long LastRewardedAdClaimDayStart { get; set; }

    public int RewardedAdClaimsToday { get; set; }

    public int MaxRewardedAdClaimsPerDay { get; set; }
}
