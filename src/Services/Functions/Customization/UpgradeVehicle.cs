using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Raises one of a car's upgrades by a level, for money or for one advert.</summary>
internal sealed class UpgradeVehicle : ServiceFunction<UpgradeVehicleRequest, UpgradeVehicleReply>
{
    private const string Advert = "VehicleUpgrade";

    public override UpgradeVehicleReply Answer(Call call, UpgradeVehicleRequest wish)
    {
        var (car, upgrade) = (new OwnedCar(call, wish.Vehicle), wish.UpgradeType);
        if (!Enum.IsDefined(upgrade)) throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no upgrade {upgrade}");
        var level = car.LevelOf(upgrade);
        if (level >= car.Model.MaxUpgrades) throw Refusal.BadRequest(RefusalReason.HighestLevel, $"{wish.Vehicle} has all of {upgrade}");

        var (coins, diamonds) = (0, 0);
        if (wish.PaymentType == PaymentType.RewardedAd) WatchedAdverts.Change(call.Player, watched => watched.For(Advert).Spend(1));
        // Another of the player's devices may have upgraded the car meanwhile, and the next level costs more.
        else if ((wish.Level ?? level) != level)
            throw Refusal.BadRequest(RefusalReason.WrongPrice, $"{wish.Vehicle} has level {level} of {upgrade}, not {wish.Level}");
        else (coins, diamonds) = Pay(call, car.Model, upgrade, level);

        car.SetLevel(upgrade, level + 1);
        call.Player.Statistics.Add(Statistics.UpgradeCount, 1);
        return new UpgradeVehicleReply { UpgradeType = upgrade, Level = level + 1, PriceGold = coins, PriceDiamond = diamonds };
    }

    /// <summary>A price in diamonds counts before the one in coins.</summary>
    private static (int Coins, int Diamonds) Pay(Call call, CarRow car, Upgrade upgrade, int level)
    {
        var prices = call.Tables.UpgradePrices;
        var diamonds = prices.Next(upgrade, car.UpgradePriceDiamonds, level);
        var coins = diamonds > 0 ? 0 : prices.Next(upgrade, car.UpgradePrice, level);
        call.Player.Wallet.Spend(diamonds > 0 ? Currency.Diamonds : Currency.Coins, coins + diamonds, $"Upgraded {upgrade} of {car.CarName}");
        return (coins, diamonds);
    }
}
