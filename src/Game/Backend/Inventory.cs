using System.Diagnostics.CodeAnalysis;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Backend;

/// <summary>What the player owns: according to the services while logged in, otherwise as stored on this device.</summary>
public sealed class Inventory
{
    private Inventory() { }

    public static Inventory Instance { get; } = new();

    public int Coins => OnlineServicePF.IsLoggedIn() ? OnlineServicePF.Coins : Registry.Money;

    public int Diamonds => OnlineServicePF.IsLoggedIn() ? OnlineServicePF.Diamonds : Registry.Diamonds;

    public List<string> OwnedCars => OnlineServicePF.IsLoggedIn() ? OnlineServicePF.OwnedCars : Registry.OwnedCars;

    public bool IsCarOwned(string carName) => OwnedCars.Contains(carName);

    /// <summary>The player's car with its upgrades, or null if it isn't theirs.</summary>
    public OwnedVehicle? GetCar(string carName)
    {
        if (OnlineServicePF.IsLoggedIn()) return OnlineServicePF.GetOwnedVehicle(carName);
        return Registry.CarUpgrades.TryGetValue(carName, out var levels) ? new OwnedVehicle(carName) { Levels = levels } : null;
    }

    public bool GetCarColor(string carName, [NotNullWhen(true)] out string? color) => OnlineServicePF.IsLoggedIn()
        ? OnlineServicePF.GetCarColor(carName, out color)
        : Registry.GetCarColor(carName, out color);

    public bool GetCarSkin(string carName, [NotNullWhen(true)] out string? skin) => OnlineServicePF.IsLoggedIn()
        ? OnlineServicePF.GetCarSkin(carName, out skin)
        : Registry.GetCarSkin(carName, out skin);

    /// <summary>Whether the player can afford a price. If it has diamonds, the coins are ignored.</summary>
    /// <param name="currencyDif">What would be left; below 0 it is the amount missing.</param>
    public bool HasEnoughVirtualCurrencyForItemPrice(int price, int priceDiamond, out int currencyDif)
    {
        currencyDif = priceDiamond > 0 ? Diamonds - priceDiamond : Coins - price;
        return currencyDif >= 0;
    }

    /// <summary>The first car of the catalogue that the player lacks, or an empty text.</summary>
    public string GetNonOwnedVehicle()
    {
        var owned = OwnedCars;
        return VehicleRepository.Instance.CarList.Find(car => !owned.Contains(car.CarName))?.CarName ?? "";
    }
}
