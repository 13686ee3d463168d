using Duneshift.Services.Offers;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Offers;

/// <summary>Opens a bundle that was paid for.</summary>
internal sealed class RedeemBundle : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var id = call.Arguments<Values>().Id ?? "";
        if (!call.Player.Belongings.TakeToken(ItemClass.ExchangeToken, id))
            throw Refusal.BadRequest("NotBought", $"The player has not paid for the offer \"{id}\"");
        var offer = call.Tables.Offers[id];
        return new { Status = "OK", Offer = offer, Reward = Rewards.Grant(call.Player, offer.Reward, "Offer " + id) };
    }

    public override object Standing(Call call)
    {
        var offers = BundleOffers.Of(call);
        return new
        {
            SPECIAL_OFFER = offers.TellSpecial(),
            LIMITED_OFFER = offers.TellLimited(),
            RewardClaimResult = Rewards.Standing(call.Player),
        };
    }

    private sealed record Values(string? Id);
}
