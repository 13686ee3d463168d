using Duneshift.Content.Building;
using Duneshift.Content.Catalogues;
using Duneshift.Content.Maps.Skies;
using Duneshift.Content.Shaders;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>
/// The pictures of all roads for the menus, as the game draws them: the same place by day, in the evening and at night, in the rain
/// and snow of the challenges, and a wide picture for each bet room. Each season has its own pack, since menus show summer, and a race
/// only its own season.
/// </summary>
internal sealed class RoadViews : IPackSource
{
    private const int Width = 960;
    private const int Height = 540;

    /// <summary>Pictures are drawn this many times larger and scaled down, for soft edges.</summary>
    private const int Finer = 2;

    /// <summary>The part of a view that a room's picture shows, with more sky than road.</summary>
    private const int RoomTop = 56;
    private const int RoomHeight = 352;

    /// <summary>Packs are built in parallel, but a process can only have one host at a time.</summary>
    private static readonly Lock m_OneHost = new();

    /// <summary>The bet rooms in their order, each in its own light.</summary>
    private static readonly (string Map, DayTime Time, SkyWeather Weather)[] m_Rooms =
    [
        ("Map1", DayTime.Day, SkyWeather.Clear),
        ("Map2", DayTime.Evening, SkyWeather.Clear),
        ("Map3", DayTime.Day, SkyWeather.Clear),
        ("Map4", DayTime.Night, SkyWeather.Rainy),
        ("Map4", DayTime.Evening, SkyWeather.Clear),
        ("Map1", DayTime.Evening, SkyWeather.Clear),
    ];

    public IEnumerable<PackRecipe> Recipes => Enum.GetValues<Season>().Select(season => new PackRecipe($"mapicons_{season}", pack =>
    {
        lock (m_OneHost) Take(pack, season);
    }));

    private static void Take(PackWriter pack, Season season)
    {
        var shaders = new PackWriter();
        foreach (var recipe in new ShaderPack().Recipes) recipe.Build(shaders);
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "packs")).FullName;
        shaders.Save(Path.Combine(folder, "shaders.pack"));

        using var host = new WindowHost(new WindowOptions("Roads") { Width = Width * Finer, Height = Height * Finer, IsOffScreen = true });
        foreach (var figures in MapFigures.Read())
        {
            var materials = new MaterialShelf();
            var landscape = Landscape.Of(figures, materials);
            var (number, eye) = Viewpoint(figures.Landscape);
            var stage = new StageBuilder("Stage", materials);
            landscape.Furnish(stage, number);
            SceneLoader.Register(figures.Name, scene =>
            {
                var road = stage.Build();
                materials.Dress(road, season);
                scene.Add(road);
                var camera = scene.Add("Eye");
                camera.Position = eye;
                camera.Add<Camera>(view => (view.FieldOfView, view.Far) = (42, 400));
            });
            SceneLoader.Load(figures.Name);
            foreach (var time in Enum.GetValues<DayTime>())
                pack.AddTexture(Develop($"{figures.Name}_{time}", Photograph(time, SkyWeather.Clear), 0, Height));
            foreach (var (map, _, time, weather) in FoulChallenges(season))
                if (map == figures.Name) pack.AddTexture(Develop($"{map}_{time}_{weather}", Photograph(time, weather), 0, Height));
            for (var room = 0; season == Season.Summer && room < m_Rooms.Length; room++)
                if (m_Rooms[room] is var (map, time, weather) && map == figures.Name)
                    pack.AddTexture(Develop($"Room_{room}", Photograph(time, weather), RoomTop, RoomHeight));

            byte[] Photograph(DayTime time, SkyWeather weather)
            {
                var isNight = time == DayTime.Night;
                stage.NightObjects.Active = isNight;
                stage.DayObjects.Active = !isNight;
                foreach (var name in landscape.GlowingMaterials) materials[name, season].Switch("DARK", !isNight);
                host.Step(2);
                Surroundings.Current = SkyTable.Of(figures.Landscape, season, time, weather);
                // Brighter than in the game, since the small picture is seen among bright ones.
                if (isNight) Surroundings.Current.Exposure *= 1.7f;
                // Draw twice, since smooth surfaces reflect the previous frame.
                host.Photograph();
                return host.Photograph();
            }
        }
    }

    private static IEnumerable<Challenge> FoulChallenges(Season season) => Table.Read<Challenge>("Catalogues/challenges.json", "Levels")
        .Where(challenge => challenge.Season == season && challenge.Weather != SkyWeather.Clear).Distinct();

    /// <summary>The most typical view of each landscape: the stage, and a place on it.</summary>
    private static (int Stage, Vector3 Eye) Viewpoint(string landscape) => landscape switch
    {
        "coast" => (0, new Vector3(0.6f, 1.7f, -262)),
        "desert" => (0, new Vector3(0.6f, 1.7f, -250)),
        "city" => (0, new Vector3(0.6f, 1.7f, -272)),
        _ => (0, new Vector3(0.6f, 1.7f, -258)),
    };

    private static Texture Develop(string name, byte[] picture, int top, int height)
    {
        var pixels = new byte[Width * height * 4];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y, part) = (i / 4 % Width, top + i / 4 / Width, i % 4);
            var sum = 0;
            for (var k = 0; k < Finer * Finer; k++)
                sum += picture[((y * Finer + k / Finer) * Width * Finer + x * Finer + k % Finer) * 4 + part];
            pixels[i] = part == 3 ? (byte)255 : (byte)(sum / (Finer * Finer));
        }

        return Texture.FromPixels(name, Width, height, pixels);
    }

    /// <summary>Where and when a challenge is driven, as its table says.</summary>
    private sealed record Challenge(string MapId, Season Season, DayTime DayStatus, SkyWeather Weather);
}
