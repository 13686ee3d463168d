using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>Applies the player's purchases to a car.</summary>
public static partial class UpgradeManager
{
    /// <summary>Paint, skin, tuning and upgrades.</summary>
    public static void ApplyOwnedCarUpgrades(GameCar car)
    {
        var name = car.Object.Name;
        if (ColorManager.Instance.GetColorInfo(OwnedColor(name)) is { } color) car.SetBodyColorInfo(color);
        car.SetBodySkin(Inventory.Instance.GetCarSkin(name, out var skin) ? SkinManager.Instance.GetSkinInfo(skin) : null);
        ApplyNewUpgradeSystem(car);
    }

    /// <summary>Tuning and upgrades alone.</summary>
    /// <param name="upgraded">The levels to apply; by default those that the player bought for this car.</param>
    public static void ApplyNewUpgradeSystem(GameCar car, OwnedVehicle? upgraded = null)
    {
        var name = car.Object.Name;
        if (VehicleRepository.Instance.GetCarInfo(name) is { Ready: false }) return;
        if (car.VehicleControl is not { } drivetrain) return;
        // Without a connection the upgrades raise the model's own tuning.
        if (OnlineServicePF.GetCatalogItem(name) is { } item) drivetrain.ApplyCatalogData(item);
        upgraded ??= Inventory.Instance.GetCar(name);
        if (upgraded == null) return;
        drivetrain.UpgradeTopSpeed(upgraded.LevelSpeed);
        drivetrain.UpgradeHandling(upgraded.LevelHandling);
        drivetrain.UpgradeBraking(upgraded.LevelBrake);
        drivetrain.UpgradeNitro(upgraded.LevelNitro);
        drivetrain.UpgradeAcceleration(upgraded.LevelAcceleration);
    }

    /// <summary>The name of the paint that the player bought for the car, or else of its original one.</summary>
    public static string? OwnedColor(string car) => Inventory.Instance.GetCarColor(car, out var owned) ? owned : OriginalColor(car);

    public static string OriginalColor(string car) =>
        OnlineServicePF.GetCatalogItem(car)?.Color is { Length: > 0 } color ? color : VehicleRepository.Instance.GetFallbackColor(car);
}
