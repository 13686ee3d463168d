/*
 * DailyGifts decides whether a gift is due and Rewards pays it; Complete then describes the
 * player's standing.
 */
using Duneshift.Services.Gifts;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives the day's gift, and a special one on some days, if it is due.</summary>
internal sealed class ClaimDailyReward2 : ServiceFunction<ClaimDailyReward2Request, DailyRewardClaimResultRaw>
{
    /// <summary>
    /// Take returns null if nothing is due, and then Rewards.Grant isn't reached and the reply
    /// isn't marked as claimed.
    /// </summary>
    public override DailyRewardClaimResultRaw Answer(Call call, ClaimDailyReward2Request wish) => DailyGifts.Of(call.Player).Take(call) is { } gift
        ? new DailyRewardClaimResultRaw { Claimed = 1, ClaimedReward = Rewards.Grant(call.Player, gift, "Daily gift") }
        : new DailyRewardClaimResultRaw();

    /// <summary>
    /// The record is read anew here instead of being handed over by Answer, so the reply carries
    /// times and indexes whether or not a gift was given.
    /// </summary>
    protected override DailyRewardClaimResultRaw Complete(Call call, ClaimDailyReward2Request wish, DailyRewardClaimResultRaw answer)
    {
        var taken = DailyGifts.Of(call.Player);
        return answer with
        {
            ClaimedTime = taken.ClaimedTime,
            ClaimedIndex = taken.ClaimedIndex,
            SpecialRewardDayTracker = taken.SpecialDay,
            Day0ClaimedTime = taken.RoundBegun,
            RewardClaimResult = Rewards.Standing(call.Player),
        };
    }
}
