using System.Text.Json.Serialization;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>What became of a claim for a gift of the first days.</summary>
public sealed class LandingDailyRewardClaimResult
{
    /// <summary>Not 0 when this claim was granted.</summary>
    public long Claimed;

    [JsonInclude]
    internal ProcessedTitleDailyReward ClaimedReward = new();

    public UserLandingDailyRewardModel? LandingDailyReward;

    public RewardClaimResult? RewardClaimResult;
}
