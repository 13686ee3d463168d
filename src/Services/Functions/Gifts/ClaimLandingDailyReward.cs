/*
 * LandingGifts decides whether a gift is due and Rewards pays it; without one, the reply isn't
 * marked as claimed. Complete adds the player's standing in both cases.
 */
using Duneshift.Services.Gifts;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives a new player the gift of the day, if it is due.</summary>
internal sealed class ClaimLandingDailyReward : ServiceFunction<ClaimLandingDailyRewardRequest, LandingDailyRewardClaimResult>
{
    public override LandingDailyRewardClaimResult Answer(Call call, ClaimLandingDailyRewardRequest wish)
    {
        if (LandingGifts.Of(call.Player).Take(call) is not { } gift) return new LandingDailyRewardClaimResult();
        // Read again after Take, so that the index is that of the gift just taken. It counts from
        // 0: index 2 is booked as gift 3.
        var reason = $"First days, gift {LandingGifts.Of(call.Player).ClaimedIndex + 1}";
        return new LandingDailyRewardClaimResult { Claimed = 1, ClaimedReward = Rewards.Grant(call.Player, gift, reason) };
    }

    protected override LandingDailyRewardClaimResult Complete(Call call, ClaimLandingDailyRewardRequest wish, LandingDailyRewardClaimResult answer)
    {
        var taken = LandingGifts.Of(call.Player);
        // Time and index go out twice, on their own and inside the model; both come from the same
        // reading and so agree.
        return answer with
        {
            ClaimedTime = taken.ClaimedTime,
            ClaimedIndex = taken.ClaimedIndex,
            LandingDailyReward = new UserLandingDailyRewardModel { claimedTime = taken.ClaimedTime, claimedIndex = taken.ClaimedIndex },
            RewardClaimResult = Rewards.Standing(call.Player),
        };
    }
}
