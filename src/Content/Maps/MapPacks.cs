/*
 * Turns each road in the table into the recipe of a pack. Build creates the landscape, which fills
 * the shelf of materials, lets it furnish six stages as models of their own, and then writes the
 * map object, which refers to stages and materials by name. The landscape must come first, because
 * stages and map look up the materials it adds.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Maps.Skies;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps;

/// <summary>One pack for each road: the map itself and its stages as templates.</summary>
internal sealed class MapPacks : IPackSource
{
    private const int StageCount = 6;

    public IEnumerable<PackRecipe> Recipes => MapFigures.Read().Select(figures => new PackRecipe(
        $"maps/{figures.Name.ToLowerInvariant()}",
        pack => Build(pack, figures)));

    private static void Build(PackWriter pack, MapFigures figures)
    {
        var materials = new MaterialShelf();
        var landscape = Landscape.Of(figures, materials);
        var stages = Enumerable.Range(1, StageCount).Select(number => $"Stage{number}").ToArray();
        // The stages are built in parallel and share landscape and materials, so Furnish must
        // leave both unchanged, and AddModel is called from several threads. Index 0 becomes
        // "Stage1".
        Parallel.For(0, StageCount, number =>
        {
            var stage = new StageBuilder(stages[number], materials);
            landscape.Furnish(stage, number);
            pack.AddModel(stages[number], stage.Build());
        });

        var map = new SceneObject(figures.Name);
        map.Describe("Map", new
        {
            StagePrefabs = stages,
            SeasonSettings = new { Seasons = Enum.GetValues<Season>().Select(season => Light(figures, season)).ToArray() },
            Skybox = "SkyDay_Summer",
            SkyboxEvening = "SkyEvening_Summer",
            SkyboxNight = "SkyNight_Summer",
            Materials = materials.All.Select(material => material.Name).ToArray(),
            EmissionMaterials = landscape.GlowingMaterials.Select(name => materials[name].Name).ToArray(),
            figures.LimitLeft,
            figures.LimitRight,
            figures.Lanes,
        });
        pack.AddModel(figures.Name, map, materials.All);
    }

    private static object Light(MapFigures figures, Season season) => new
    {
        Season = season.ToString(),
        DaylightSettings = Enum.GetValues<DayTime>().Select(time =>
        {
            // Looked up by the landscape's name, not the map's, so roads with the same landscape
            // share their light.
            var air = SkyTable.Of(figures.Landscape, season, time, SkyWeather.Clear);
            return new { DayTime = time.ToString(), FogColor = Numbers(air.FogColor), AmbientLight = Numbers(air.AmbientLight) };
        }).ToArray(),
    };

    private static float[] Numbers(Vector3 color) => [color.X, color.Y, color.Z, 1];
}
