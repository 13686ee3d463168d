/*
 * Builds each car of cars.json in a scene and reports two figures beside those of its Measured
 * entry. The simulated sprint may take a tenth of a second longer than promised, while the top
 * speed must reach its figure in full.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Benchmarks.Driving;

/// <summary>What each car reaches without upgrades, beside what its designer promised.</summary>
internal static class CatalogueFigures
{
    public static void Measure(Report report)
    {
        _ = new GameHost(seed: 1);
        var tables = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "cars.json")))!;
        foreach (var car in tables["Cars"]!.AsArray())
        {
            var name = (string)car!["CarName"]!;
            var drivetrain = Scene.Current.Add(name).Add<VehicleControl>();
            // The item is put together as JSON with its custom data as a string inside it, hence
            // ToJsonString instead of the node itself.
            drivetrain.ApplyCatalogData(CatalogItem.CreateFromPlayfabCatalogItem(
                new JsonObject { ["ItemId"] = name, ["CustomData"] = car["CustomData"]!.ToJsonString() }));
            var promised = car["Measured"]!;
            // The designer's figures are rounded to a tenth.
            report.Figure($"{name}: 0 to 100 km/h", drivetrain.SimulateAccelleration(), "s", (double)promised["ZeroToHundred"]![0]! + 0.1);
            report.Figure($"{name}: top speed", drivetrain.GetTopSpeedKmh(-1), "km/h", (double)promised["TopSpeedKmh"]![0]!, atLeast: true);
        }
    }
}
