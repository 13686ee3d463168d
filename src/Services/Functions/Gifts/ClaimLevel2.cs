/*
 * LevelRewards reckons the range of unclaimed levels and their reward, and Answer either only
 * shows it or pays it into the wallet. ClaimLevel calls Answer directly with a Claim of 1 and no
 * level, so changes here affect that function too.
 */
using Duneshift.Services.Gifts;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Returns the reward for the levels since the last claim, or pays it.</summary>
internal sealed class ClaimLevel2 : ServiceFunction<ClaimLevel2Request, ClaimLevelResponseModel>
{
    public override ClaimLevelResponseModel Answer(Call call, ClaimLevel2Request wish)
    {
        var (player, rewards) = (call.Player, LevelRewards.Of(call, wish.Level));
        // Without a new level nothing is paid, even if asked: from 5 to 5 is no claim.
        var isClaimed = wish.Claim == 1 && rewards.To > rewards.From;
        if (isClaimed)
        {
            // From is the last level already paid, so from 5 to 8 is booked as levels 6 to 8.
            var reason = $"Levels {rewards.From + 1} to {rewards.To}";
            player.Wallet.Earn(Currency.Coins, rewards.Coins, reason);
            player.Wallet.Earn(Currency.Diamonds, rewards.Diamonds, reason);
            PaidTime.Of(call).TakeWhole(rewards.Coins);
            // Moves the claimed level on; without this the next request would pay the same levels
            // again.
            rewards.Claim(player);
        }

        // The amounts are filled in even if nothing was paid, as a preview; only Claimed tells the
        // two cases apart.
        return new ClaimLevelResponseModel
        {
            Claimed = isClaimed ? 1 : 0,
            OldLevel = rewards.From,
            ClaimedLevel = rewards.To,
            BalanceChangeCO = rewards.Coins,
            BalanceChangeDI = rewards.Diamonds,
        };
    }

    protected override ClaimLevelResponseModel Complete(Call call, ClaimLevel2Request wish, ClaimLevelResponseModel answer) =>
        answer with { ClaimedLevelXp = LevelRewards.XpClaimedBy(call.Player) };
}
