using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Harness;

/// <summary>The cars of the tables, with their figures.</summary>
public static class CatalogueCars
{
    public static IEnumerable<JsonObject> All =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "cars.json")))!["Cars"]!
            .AsArray().Select(car => car!.AsObject());

    public static JsonObject Named(string name) => All.First(car => (string)car["CarName"]! == name);

    public static CatalogItem ToItem(JsonObject car) => CatalogItem.CreateFromPlayfabCatalogItem(
        new CatalogEntry((string)car["CarName"]!, ItemClass.Vehicle, [], car["CustomData"]!.ToJsonString()));
}
