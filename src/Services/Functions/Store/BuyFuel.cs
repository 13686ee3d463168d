/*
 * Chooses one of four ways to more fuel by the request's BuyType. The diamond cases spend from the
 * wallet before they change the tank, and the advert case leaves both to FuelAdverts. Prices,
 * units and durations come from the economy table; the request only names the choice. A type that
 * isn't listed is refused.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells fuel, hours without it and larger tanks, and fills up for an advert that was watched for it.</summary>
internal sealed class BuyFuel : ServiceFunction<BuyFuelRequest, FuelReply>
{
    public override FuelReply Answer(Call call, BuyFuelRequest wish)
    {
        var (player, prices) = (call.Player, call.Tables.Economy.FuelSettings);
        switch (wish.BuyType)
        {
            case "ad":
                FuelAdverts.Spend(player, prices.AdUnits);
                break;
            case "single":
                player.Wallet.Spend(Currency.Diamonds, prices.SinglePrice, "Bought fuel");
                player.Tank.Fill(1);
                break;
            case "timed":
                player.Wallet.Spend(Currency.Diamonds, prices.TimedPrice, "Bought hours without fuel");
                player.Tank.MakeLimitless(prices.TimedSeconds);
                break;
            case "capacity":
                // ElementAtOrDefault gives null for an index below zero or past the end, so both
                // are refused before diamonds are spent. With three capacities, 0 to 2 are sold,
                // while -1 and 3 are refused.
                var upgrade = prices.Capacities.ElementAtOrDefault(wish.CapacityIndex)
                    ?? throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no tank {wish.CapacityIndex}");
                player.Wallet.Spend(Currency.Diamonds, upgrade.Price, "Bought a larger tank");
                player.Tank.Enlarge(upgrade.Capacity);
                break;
            default:
                throw Refusal.BadRequest(RefusalReason.NotOnSale, $"Fuel is not sold as \"{wish.BuyType}\"");
        }

        return new FuelReply();
    }
}
