/*
 * Checks whether the player may have the car at all, then takes the payment, and only then adds
 * the car to the belongings. An advert payment draws on the counter that WatchedRewardedAd raises
 * under the car's name; any other payment type goes through Pay.
 */
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells a car for money, or for adverts that were watched before.</summary>
internal sealed class BuyItem : ServiceFunction<BuyItemRequest, BuyItemReply>
{
    public override BuyItemReply Answer(Call call, BuyItemRequest wish)
    {
        var player = call.Player;
        // An unresolved bet gives an ordinary reply instead of a Refusal. It must stay ahead of
        // the payment, because returning here rolls nothing back.
        if (OpenBet.Of(player) is { } bet && !bet.IsRunningElsewhere(call)) return new BuyItemReply { Info = BuyItemReply.LastBetIsNotResolved };
        if (!call.Tables.Cars.TryGetValue(wish.ItemId ?? "", out var car) || !car.StoreVisible)
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"\"{wish.ItemId}\" is not on sale");
        if (player.Belongings.Owns(car.CarName)) throw Refusal.BadRequest(RefusalReason.AlreadyOwned, $"{car.CarName} is owned already");
        if (player.Level < car.UnlockLevel)
            throw Refusal.BadRequest(RefusalReason.Locked, $"{car.CarName} is sold from level {car.UnlockLevel} on");

        if (wish.PaymentType == PaymentType.RewardedAd)
            WatchedAdverts.Change(player, watched => watched.For(car.CarName).Spend(car.AdPrice));
        else Pay(player, call.Tables.PricesOf(car, wish.StoreId ?? ""), wish);
        player.Belongings.Add(car.CarName, ItemClass.Vehicle);
        return new BuyItemReply { Info = "Bought" };
    }

    private static void Pay(Player player, Dictionary<string, int> prices, BuyItemRequest wish)
    {
        // A currency the car isn't sold for gives 0 and is refused, even if the request also says
        // 0. A car at 500 is refused to a request that says 450, so nobody pays a price other than
        // the one they agreed to.
        var price = prices.GetValueOrDefault(wish.VirtualCurrency ?? "");
        if (price <= 0 || price != wish.Price)
            throw Refusal.BadRequest(RefusalReason.WrongPrice, $"{wish.ItemId} costs {price} {wish.VirtualCurrency}, not {wish.Price}");
        player.Wallet.Spend(wish.VirtualCurrency!, price, "Bought " + wish.ItemId);
    }
}
