using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Sells a horn, an avatar, a pack or a piece of gear, for money or for the adverts that were watched for it.</summary>
internal sealed class BuyExpression : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var (player, wish) = (call.Player, call.Arguments<Values>());
        var (category, thing) = (wish.Category ?? "", call.Tables.Expressions.Find(wish.Category, wish.Id));
        var owned = OwnedExpressions.Of(player);
        // A wish that comes twice is paid once.
        if (owned.Has(category, thing.Id)) return new { Success = true };
        if (player.Level < thing.RequiredLevel)
            throw Refusal.BadRequest("Locked", $"{category} {thing.Id} is sold from level {thing.RequiredLevel} on");

        if (wish.PaymentType == PaymentType.RewardedAd)
            WatchedAdverts.Change(player, watched => watched.For(category, thing.Id).Spend(thing.RewardedAdCost));
        else player.Wallet.Spend(thing.CCode, thing.Cost, $"Bought {category} {thing.Id}");
        owned.Add(player, category, thing.Id);
        return new { Success = true };
    }

    public override object Standing(Call call)
    {
        var (player, wish) = (call.Player, call.Arguments<Values>());
        var currency = call.Tables.Expressions.Find(wish.Category, wish.Id).CCode;
        return new
        {
            VirtualCurrency = currency,
            Balance = player.Wallet.Balance(currency),
            SpentCO = player.Wallet.SpentCoins,
            SpentDI = player.Wallet.SpentDiamonds,
            ExpressionsInventory = OwnedExpressions.Of(player),
            RewardedAdCounters = WatchedAdverts.Of(player),
        };
    }

    private sealed record Values(int Id, string? Category, PaymentType PaymentType);
}
