using Duneshift.Services.Gifts;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives the day's gift, and a special one on some days, if it is due.</summary>
internal sealed class ClaimDailyReward2 : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        if (DailyGifts.Of(call.Player).Take(call) is not { } gift) return new { Claimed = 0 };
        return new { Claimed = 1, ClaimedReward = Rewards.Grant(call.Player, gift, "Daily gift") };
    }

    public override object Standing(Call call)
    {
        var taken = DailyGifts.Of(call.Player);
        return new
        {
            taken.ClaimedTime,
            taken.ClaimedIndex,
            SpecialRewardDayTracker = taken.SpecialDay,
            Day0ClaimedTime = taken.RoundBegun,
            RewardClaimResult = Rewards.Standing(call.Player),
        };
    }
}
