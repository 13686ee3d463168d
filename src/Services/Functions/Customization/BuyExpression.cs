using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Sells a horn, an avatar, a pack or a piece of gear, for money or for the adverts that were watched for it.</summary>
internal sealed class BuyExpression : ServiceFunction<BuyExpressionRequest, BuyExpressionReply>
{
    public override BuyExpressionReply Answer(Call call, BuyExpressionRequest wish)
    {
        var (player, category, thing) = (call.Player, wish.Category ?? "", call.Tables.Expressions.Find(wish.Category, wish.Id));
        // A repeated request is only paid once.
        if (OwnedExpressions.Of(player).Of(category).Contains(thing.Id)) return new BuyExpressionReply { Success = true };
        if (player.Level < thing.RequiredLevel)
            throw Refusal.BadRequest(RefusalReason.Locked, $"{category} {thing.Id} is sold from level {thing.RequiredLevel} on");

        if (wish.PaymentType == PaymentType.RewardedAd)
            WatchedAdverts.Change(player, watched => watched.For(category, thing.Id).Spend(thing.RewardedAdCost));
        else player.Wallet.Spend(thing.CCode, thing.Cost, $"Bought {category} {thing.Id}");
        OwnedExpressions.Add(player, category, thing.Id);
        return new BuyExpressionReply { Success = true };
    }

    protected override BuyExpressionReply Complete(Call call, BuyExpressionRequest wish, BuyExpressionReply answer) => answer with
    {
        VirtualCurrency = call.Tables.Expressions.Find(wish.Category, wish.Id).CCode, ExpressionsInventory = OwnedExpressions.Of(call.Player),
    };
}
