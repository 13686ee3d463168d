using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Offers;

/// <summary>Opens every bundle of the lasting offers that was paid for.</summary>
internal sealed class RedeemFixedBundleOffer : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var bought = call.Tables.Economy.FixedBundleOffers.Offers
            .Where(offer => call.Player.Belongings.TakeToken(ItemClass.FixedOfferToken, offer.TokenId)).ToList();
        foreach (var offer in bought) Rewards.Grant(call.Player, offer.Reward, "Offer " + offer.TokenId);
        return new { Redeemed = bought.ConvertAll(offer => offer.TokenId) };
    }

    public override object Standing(Call call) => new { RewardClaimResult = Rewards.Standing(call.Player) };
}
