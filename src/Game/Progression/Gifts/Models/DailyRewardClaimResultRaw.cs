using System.Text.Json.Serialization;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>What became of a claim for the daily gift.</summary>
public sealed class DailyRewardClaimResultRaw
{
    /// <summary>Not 0 when this claim was granted.</summary>
    public long Claimed;

    public long ClaimedTime;

    public int ClaimedIndex;

    public int SpecialRewardDayTracker;

    public long Day0ClaimedTime;

    /// <summary>The day's gift and a special one together.</summary>
    [JsonInclude]
    internal ProcessedTitleDailyReward ClaimedReward = new();

    public RewardClaimResult? RewardClaimResult;
}
