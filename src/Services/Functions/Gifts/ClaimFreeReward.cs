using Duneshift.Services.Gifts;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives a free reward that needs no advert now.</summary>
internal sealed class ClaimFreeReward : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var kind = call.Arguments<Values>().RewardType;
        FreeRewards.Take(call, kind, FreeRewards.ForNothing);
        return new { RewardType = kind };
    }

    public override object Standing(Call call) => new
    {
        CO = call.Player.Wallet.Coins,
        DI = call.Player.Wallet.Diamonds,
        Fuel = call.Player.Tank.Read(),
        FreeRewards = FreeRewards.Tell(call),
    };

    private sealed record Values(int RewardType);
}
