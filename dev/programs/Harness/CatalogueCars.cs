using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Harness;

/// <summary>The cars as the designers tuned them, with the figures that they measured.</summary>
public static class CatalogueCars
{
    public static IEnumerable<JsonObject> All =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "cars.json")))!["Cars"]!
            .AsArray().Select(car => car!.AsObject());

    public static JsonObject Named(string name) => All.First(car => (string)car["CarName"]! == name);

    public static CatalogItem ToItem(JsonObject car) => CatalogItem.CreateFromPlayfabCatalogItem(
        new CatalogEntry((string)car["CarName"]!, ItemClass.Vehicle, [], car["CustomData"]!.ToJsonString()));
}
