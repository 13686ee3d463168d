using System.Text.Json.Nodes;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;

namespace Duneshift.Catalogue;

/// <summary>The cars with what they really reach: each is driven without upgrades and with all of them.</summary>
internal static class CarTable
{
    public static void Print()
    {
        Console.WriteLine(
            $"{"CAR",-16}{"TIER",4}{"KM/H",10}{"0-100 S",12}{"SPEED",8}{"ACCEL",7}{"NITRO",7}{"GRIP",6}{"BRAKES",8}{"OVERALL",10}  PACK");
        var rows = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "cars.json")))!["Cars"]!;
        foreach (var car in VehicleRepository.Instance.CarList)
        {
            var row = rows.AsArray().First(row => (string)row!["CarName"]! == car.CarName)!;
            var upgrades = (int)row["CustomData"]!["MAXUPGRADES"]!;
            var (plain, full) = (Drive(row, 0), Drive(row, upgrades));
            Console.WriteLine(
                $"{car.CarName,-16}{car.Tier,4}{$"{plain.TopSpeed}-{full.TopSpeed}",10}{$"{plain.ToHundred:0.0}-{full.ToHundred:0.0}",12}"
                + $"{Percent(plain.Car.GetTopSpeedScore(0)),8}{Percent(plain.Car.GetAccelerationScore(0)),7}"
                + $"{Percent(plain.Car.GetNitroScore(0)),7}{Percent(plain.Car.GetHandlingScore(0)),6}"
                + $"{Percent(plain.Car.GetBrakingScore(0)),8}"
                + $"{$"{Percent(plain.Car.GetOverallScore(0))}-{Percent(plain.Car.GetOverallScore(upgrades))}",10}"
                + $"  {PackPlaces.Describe(car.CarName)}");
        }
    }

    private static (VehicleControl Car, int TopSpeed, float ToHundred) Drive(JsonNode row, int level)
    {
        var car = new SceneObject("Car").Add<VehicleControl>();
        car.ApplyCatalogData(CatalogItem.CreateFromPlayfabCatalogItem(new JsonObject
        {
            ["ItemId"] = (string)row["CarName"]!,
            ["ItemClass"] = OnlineServicePF.ITEM_CLASS_VEHICLE,
            ["CustomData"] = row["CustomData"]!.ToJsonString(),
        }));
        car.UpgradeTopSpeed(level);
        car.UpgradeAcceleration(level);
        return (car, car.GetTopSpeedKmh(-1), car.SimulateAccelleration());
    }

    private static int Percent(float score) => (int)MathF.Round(score * 100);
}
