using Duneshift.Services.Gifts;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Tells what the levels reached since the last claim bring, or pays it.</summary>
internal sealed class ClaimLevel2 : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var (player, rewards) = (call.Player, LevelRewards.Of(call));
        var isClaimed = call.Arguments<Values>().Claim == 1 && rewards.To > rewards.From;
        if (isClaimed)
        {
            var reason = $"Levels {rewards.From + 1} to {rewards.To}";
            player.Wallet.Earn(Currency.Coins, rewards.Coins, reason);
            player.Wallet.Earn(Currency.Diamonds, rewards.Diamonds, reason);
            PaidTime.Of(call).TakeWhole(rewards.Coins);
            player.Statistics[LevelRewards.ClaimedLevel] = rewards.To;
            player.Statistics[LevelRewards.ClaimedXp] = player.Statistics["xp"];
        }

        return new
        {
            Claimed = isClaimed ? 1 : 0,
            OldLevel = rewards.From,
            ClaimedLevel = rewards.To,
            BalanceChangeCO = rewards.Coins,
            BalanceChangeDI = rewards.Diamonds,
        };
    }

    public override object Standing(Call call) => new
    {
        ClaimedLevelXp = call.Player.Statistics[LevelRewards.ClaimedXp],
        NewAmountCO = call.Player.Wallet.Coins,
        NewAmountDI = call.Player.Wallet.Diamonds,
    };

    private sealed record Values(int Claim);
}
