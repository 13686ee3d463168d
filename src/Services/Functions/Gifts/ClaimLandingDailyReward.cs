using Duneshift.Services.Gifts;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives a new player the gift of the day, if it is due.</summary>
internal sealed class ClaimLandingDailyReward : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        if (LandingGifts.Of(call.Player).Take(call) is not { } gift) return new { Claimed = 0 };
        var index = LandingGifts.Of(call.Player).ClaimedIndex;
        return new
        {
            Claimed = 1,
            ClaimedTime = call.Now,
            ClaimedIndex = index,
            ClaimedReward = Rewards.Grant(call.Player, gift, $"First days, gift {index + 1}"),
        };
    }

    public override object Standing(Call call) => new
    {
        LandingDailyReward = LandingGifts.Of(call.Player),
        RewardClaimResult = Rewards.Standing(call.Player),
    };
}
