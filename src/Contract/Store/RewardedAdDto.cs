namespace Duneshift.Contract;

/// <summary>How many videos towards items a player has watched today. The day begins with the first of them.</summary>
internal sealed record RewardedAdDto(long LastRewardedAdClaimDayStart, int RewardedAdClaimsToday, int MaxRewardedAdClaimsPerDay);
