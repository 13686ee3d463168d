using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Offers;

/// <summary>Opens every bundle of the lasting offers that was paid for.</summary>
internal sealed class RedeemFixedBundleOffer : ServiceFunction<RedeemFixedBundleOfferRequest, RedeemFixedBundleOfferReply>
{
    public override RedeemFixedBundleOfferReply Answer(Call call, RedeemFixedBundleOfferRequest wish)
    {
        var bought = call.Tables.Economy.FixedBundleOffers.Offers
            .Where(offer => call.Player.Belongings.TakeToken(ItemClass.FixedOfferToken, offer.TokenId)).ToList();
        foreach (var offer in bought) Rewards.Grant(call.Player, offer.Reward, "Offer " + offer.TokenId);
        return new RedeemFixedBundleOfferReply { Redeemed = bought.ConvertAll(offer => offer.TokenId) };
    }

    protected override RedeemFixedBundleOfferReply Complete(Call call, RedeemFixedBundleOfferRequest wish, RedeemFixedBundleOfferReply answer) =>
        answer with { RewardClaimResult = Rewards.Standing(call.Player) };
}
