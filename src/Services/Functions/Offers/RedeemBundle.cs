using Duneshift.Services.Offers;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Offers;

/// <summary>Opens a bundle that was paid for.</summary>
internal sealed class RedeemBundle : ServiceFunction<RedeemBundleRequest, RedeemBundleReply>
{
    public override RedeemBundleReply Answer(Call call, RedeemBundleRequest wish)
    {
        var id = wish.Id ?? "";
        if (!call.Player.Belongings.TakeToken(ItemClass.ExchangeToken, id))
            throw Refusal.BadRequest(RefusalReason.NotBought, $"The player has not paid for the offer \"{id}\"");
        // An update may have removed the offer. The token is kept in case it returns.
        if (!call.Tables.Offers.TryGetValue(id, out var offer))
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"Nobody knows what was in the offer \"{id}\"");
        return new RedeemBundleReply { Offer = offer, Reward = Rewards.Grant(call.Player, offer.Reward, "Offer " + id) };
    }

    protected override RedeemBundleReply Complete(Call call, RedeemBundleRequest wish, RedeemBundleReply answer)
    {
        var offers = BundleOffers.Of(call);
        return answer with
        {
            SPECIAL_OFFER = offers.TellSpecial(), LIMITED_OFFER = offers.TellLimited(), RewardClaimResult = Rewards.Standing(call.Player),
        };
    }
}
