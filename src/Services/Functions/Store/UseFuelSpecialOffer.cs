using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>More fuel for an advert, or more hours without it for the same price, while the tank's special offer stands.</summary>
internal sealed class UseFuelSpecialOffer : FuelSale
{
    public override object Answer(Call call)
    {
        var (player, type, prices) = (call.Player, call.Arguments<Values>().SpecialOfferType, call.Tables.Economy.FuelSettings);
        if (!player.Tank.Read().SpecialOffer) throw Refusal.BadRequest("NotOnSale", "The special offer is over");
        if (type == "ad")
        {
            FillForAdvert(player, prices.AdUnits * prices.SpecialOfferFactor);
        }
        else
        {
            player.Wallet.Spend(Currency.Diamonds, prices.TimedPrice, "Bought hours without fuel, special offer");
            player.Tank.MakeLimitless(prices.TimedSeconds * prices.SpecialOfferFactor);
        }

        return new { Bought = type };
    }

    private sealed record Values(string? SpecialOfferType);
}
