/*
 * Prints one row for each car in the repository. Drive builds a car from its catalogue item at a
 * given upgrade level and measures it, and Print shows the figures of level zero and of the
 * highest level side by side.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;

namespace Duneshift.Catalogue;

/// <summary>Prints the cars with their measured figures, without upgrades and with all of them.</summary>
internal static class CarTable
{
    public static void Print()
    {
        // The widths must match those of the rows below. A negative width aligns to the left.
        Console.WriteLine(
            $"{"CAR",-16}{"TIER",4}{"KM/H",10}{"0-100 S",12}{"SPEED",8}{"ACCEL",7}{"NITRO",7}{"GRIP",6}{"BRAKES",8}{"OVERALL",10}  PACK");
        foreach (var car in VehicleRepository.Instance.CarList)
        {
            var item = CatalogueCars.ToItem(CatalogueCars.Named(car.CarName));
            var upgrades = item.MaxUpgrades;
            var (plain, full) = (Drive(item, 0), Drive(item, upgrades));
            Console.WriteLine(
                $"{car.CarName,-16}{car.Tier,4}{$"{plain.TopSpeed}-{full.TopSpeed}",10}{$"{plain.ToHundred:0.0}-{full.ToHundred:0.0}",12}"
                + $"{Percent(plain.Car.GetTopSpeedScore(0)),8}{Percent(plain.Car.GetAccelerationScore(0)),7}"
                + $"{Percent(plain.Car.GetNitroScore(0)),7}{Percent(plain.Car.GetHandlingScore(0)),6}"
                + $"{Percent(plain.Car.GetBrakingScore(0)),8}"
                + $"{$"{Percent(plain.Car.GetOverallScore(0))}-{Percent(plain.Car.GetOverallScore(upgrades))}",10}"
                + $"  {PackPlaces.Describe(car.CarName)}");
        }
    }

    private static (VehicleControl Car, int TopSpeed, float ToHundred) Drive(CatalogItem item, int level)
    {
        // A new car for every measurement, so that no upgrades carry over from another one.
        var car = new SceneObject("Car").Add<VehicleControl>();
        car.ApplyCatalogData(item);
        // Only these two upgrades are applied, for the two measured figures. The scores take their
        // level as an argument instead.
        car.UpgradeTopSpeed(level);
        car.UpgradeAcceleration(level);
        return (car, car.GetTopSpeedKmh(-1), car.SimulateAccelleration());
    }

    /// <summary>
    /// Halves go to the even number, so 0.125 becomes 12.
    /// </summary>
    private static int Percent(float score) => (int)MathF.Round(score * 100);
}
