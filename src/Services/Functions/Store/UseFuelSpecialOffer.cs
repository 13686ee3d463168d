using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>More fuel for an advert, or more hours without it for the same price, while the tank's special offer stands.</summary>
internal sealed class UseFuelSpecialOffer : ServiceFunction<UseFuelSpecialOfferRequest, FuelReply>
{
    public override FuelReply Answer(Call call, UseFuelSpecialOfferRequest wish)
    {
        var (player, prices) = (call.Player, call.Tables.Economy.FuelSettings);
        if (!player.Tank.Read().SpecialOffer) throw Refusal.BadRequest(RefusalReason.NotOnSale, "The special offer is over");
        if (wish.SpecialOfferType == "ad")
        {
            FuelAdverts.Spend(player, prices.AdUnits * prices.SpecialOfferFactor);
        }
        else
        {
            player.Wallet.Spend(Currency.Diamonds, prices.TimedPrice, "Bought hours without fuel, special offer");
            player.Tank.MakeLimitless(prices.TimedSeconds * prices.SpecialOfferFactor);
        }

        return new FuelReply();
    }
}
