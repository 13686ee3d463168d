using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Customization;

/// <summary>Raises one of a car's upgrades by a level, for money or for one advert.</summary>
internal sealed class UpgradeVehicle : UntypedFunction
{
    private const string Advert = "VehicleUpgrade";

    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var car = new OwnedCar(call, wish.Vehicle);
        if (!Enum.IsDefined(wish.UpgradeType)) throw Refusal.BadRequest("NotOnSale", $"There is no upgrade {wish.UpgradeType}");
        var level = car.LevelOf(wish.UpgradeType);
        if (level >= car.Model.MaxUpgrades) throw Refusal.BadRequest("HighestLevel", $"{wish.Vehicle} has all of {wish.UpgradeType}");

        var (coins, diamonds) = (0, 0);
        if (wish.PaymentType == PaymentType.RewardedAd) WatchedAdverts.Change(call.Player, watched => watched.For(Advert).Spend(1));
        else (coins, diamonds) = Pay(call, car.Model, wish.UpgradeType, level);

        car.SetLevel(wish.UpgradeType, level + 1);
        call.Player.Statistics.Add("UpgradeCount", 1);
        return new { wish.UpgradeType, Level = level + 1, PriceGold = coins, PriceDiamond = diamonds };
    }

    public override object Standing(Call call) => new
    {
        UpgradeCount = call.Player.Statistics["UpgradeCount"],
        SpentCO = call.Player.Wallet.SpentCoins,
        SpentDI = call.Player.Wallet.SpentDiamonds,
        RewardedAdCounters = WatchedAdverts.Of(call.Player),
    };

    /// <summary>A price in diamonds counts before the one in coins.</summary>
    private static (int Coins, int Diamonds) Pay(Call call, CarRow car, Upgrade upgrade, int level)
    {
        var prices = call.Tables.UpgradePrices;
        var diamonds = prices.Next(upgrade, car.UpgradePriceDiamonds, level);
        var coins = diamonds > 0 ? 0 : prices.Next(upgrade, car.UpgradePrice, level);
        call.Player.Wallet.Spend(diamonds > 0 ? Currency.Diamonds : Currency.Coins, coins + diamonds, $"Upgraded {upgrade} of {car.CarName}");
        return (coins, diamonds);
    }

    private sealed record Values(string? Vehicle, Upgrade UpgradeType, PaymentType PaymentType);
}
