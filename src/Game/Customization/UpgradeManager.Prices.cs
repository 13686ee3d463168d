using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>What the next level costs, and how it is bought.</summary>
public static partial class UpgradeManager
{
    /// <summary>The price for a car that can't be upgraded.</summary>
    private const int PriceWithoutCar = 1000;

    /// <summary>The next level's price in coins. If it also has a price in diamonds, the player pays that one.</summary>
    public static int GetUpgradePrice(string carName, EnUpgradeType upgradeType, ref int priceDiamond)
    {
        if (OnlineServicePF.GetCatalogItem(carName) is not { } item || OnlineServicePF.GetOwnedVehicle(carName) is not { } owned)
            return PriceWithoutCar;
        var upgrade = (Upgrade)upgradeType;
        var level = owned.LevelOf(upgrade);
        priceDiamond = OnlineServicePF.UpgradePrices.Next(upgrade, item.UpgradePriceDiamond, level);
        return OnlineServicePF.UpgradePrices.Next(upgrade, item.UpgradePrice, level);
    }

    /// <param name="currentLevel">The car's present level.</param>
    /// <param name="nextLevel">The level after a purchase.</param>
    /// <returns>False if the car has all levels, or the player doesn't own it.</returns>
    public static bool IsNextUpgradeAvailable(
        string carName, EnUpgradeType upgradeType, int maxUpgradeLevel, ref int currentLevel, ref int nextLevel)
    {
        if (OnlineServicePF.GetOwnedVehicle(carName) is not { } owned) return false;
        currentLevel = nextLevel = owned.LevelOf((Upgrade)upgradeType);
        if (currentLevel >= maxUpgradeLevel) return false;
        nextLevel++;
        return true;
    }

    /// <inheritdoc cref="OnlineServicePF.UpgradeVehicle"/>
    public static void UpgradeCarPF(GameCar car, EnUpgradeType upgradeType, OnlineServicePF.BuyItemPaymentType paymentType,
        Action<EnUpgradeType, int, int, int>? callIfSuccess = null, Action? callIfFailed = null) =>
        OnlineServicePF.UpgradeVehicle(car.Object.Name, upgradeType, paymentType, callIfSuccess, callIfFailed);
}
