using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Creates the player's car with everything that the player has bought for it.</summary>
public static class PlayersCar
{
    public static GameCar? Create()
    {
        var cars = VehicleRepository.Instance;
        // The car may not have arrived yet, or its pack may be damaged.
        var isDrivable = cars.GetCarInfo(RaceContext.CarName)?.Car != null;
        return cars.CreateCar(isDrivable ? RaceContext.CarName : VehicleRepository.PlaceholderCar);
    }

    /// <summary>Once the car is in the scene.</summary>
    public static void Equip(GameCar car)
    {
        car.InGameCar?.Active = true;
        car.InGarageCar?.Active = false;
        UpgradeManager.ApplyOwnedCarUpgrades(car);
        car.Headlights = GameManager.DayStatus == DayStatus.Night;
        car.EnableOutsideComponents();
        car.SetLicensePlate(Registry.LicensePlate);
        var worn = UnsentChoices.Worn;
        car.SetCustomization(worn.EquippedSuit, worn.EquippedGlove);
        TakeTransmissionSetting(car);
    }

    public static void TakeTransmissionSetting(GameCar car)
    {
        if (car.VehicleControl is { } drivetrain) drivetrain.AutomaticTransmission = Registry.AutomaticTransmisson;
    }
}
