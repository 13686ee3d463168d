/*
 * Checks that the maps on offer are complete, and that season changes materials and weather as
 * expected. The first test goes through the real repository, while the other two build small maps
 * and stages by hand so that each result can be worked out. All of them use the current scene,
 * with a host created before each test.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Tests.Maps;

public sealed class MapTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Fact]
    public void Every_map_has_what_a_race_looks_up()
    {
        foreach (var info in MapRepository.Instance.MapList.Where(info => info.Ready))
        {
            var map = MapRepository.Instance.CreateMap(info.Name)!;
            Scene.Current.Add(map.Object);
            // The catalogue and the map describe the same lanes and stages separately, so their
            // counts must agree: one direction per lane and, below, one entry of weather chances
            // per stage.
            Assert.Equal(info.LaneDirections.Count, map.Lanes.Count);
            Assert.True(map.Lanes.Count >= 3);
            Assert.Equal(info.WeatherConditionProbs.Count, map.StagePrefabs.Length);
            Assert.All(map.StagePrefabs, stage => Assert.NotNull(stage.Get<MapStage>()!.NightObjects));
            // Each season is combined with three skies and three kinds of weather. The weather
            // goes in front of the underscore, so a name like "A_B" is looked up as "A_B",
            // "ARainy_B" and "ASnowy_B".
            foreach (var season in Enum.GetValues<Season>())
                foreach (var sky in new[] { map.Skybox!, map.SkyboxEvening!, map.SkyboxNight! })
                    foreach (var weather in new[] { "", "Rainy", "Snowy" })
                        Assert.NotNull(map.GetMaterial(Utility.GetMaterialSeasonalName(sky.Name, season).Replace("_",
                            weather + "_", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public void A_stage_takes_on_the_season_where_the_map_has_it()
    {
        Material winter = new("Road_Winter", "Standard"), plain = new("Sign", "Standard"),
            summer = new("Road_Summer", "Standard"), unknown = new("Moss_Summer", "Standard");
        var map = Scene.Current.Add("Map").Add<Map>(m => m.Materials = [winter, plain, summer]);
        var stage = Scene.Current.Add("Stage");
        // The object is inactive, to show that hidden parts of a stage change as well. Its last
        // material shares only its name with the map's sign, not its shader.
        var hidden = new SceneObject("Hidden", stage) { Active = false }.Add<MeshRenderer>(r =>
            r.Materials = [summer, unknown, new Material("Sign", "Other")]);

        map.ApplySeasonalMaterials(stage, Season.Winter, ["Road_Winter"]);
        // Road_Summer becomes the map's Road_Winter, Moss_Summer stays because the map has no
        // winter version of it, and the sign is replaced by the map's own material of that name.
        Assert.Equal([winter, unknown, plain], hidden.Materials);
    }

    [Fact]
    public void The_season_shifts_the_chances_of_rain_and_snow()
    {
        var stage = Scene.Current.Add("Stage").Add<MapStage>(s =>
        {
            // The chances add up to 1, which leaves none for clear weather. A factor of 2 raises
            // 0.5 to 1 and a factor of 0 removes the other, so winter and autumn each have one
            // certain outcome.
            s.WeatherCondition = new ProbabilityItemModel { Probs = [0.5f, 0.5f] };
            s.SeasonProbs = new ProbabilityItemModel { Factors = [[0, 2], [2, 0]] };
        });
        // The weather is drawn at random, so a single draw could agree by chance.
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(Weather.Snowy, stage.CalculateWeather(Season.Winter));
            Assert.Equal(Weather.Rainy, stage.CalculateWeather(Season.Autumn));
            Assert.NotEqual(Weather.Clear, stage.CalculateWeather(Season.Summer));
        }

        // Without chances of its own a stage stays clear, even though the factors of the seasons
        // are still set.
        stage.WeatherCondition = null;
        Assert.Equal(Weather.Clear, stage.CalculateWeather(Season.Winter));
        m_Host.Step();
    }
}
