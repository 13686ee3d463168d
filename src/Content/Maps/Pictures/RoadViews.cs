using Duneshift.Content.Building;
using Duneshift.Content.Maps.Skies;
using Duneshift.Content.Shaders;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>The pictures of all roads for the menus: the same place by day, in the evening and at night, as the game draws it.</summary>
internal sealed class RoadViews : IPackSource
{
    private const int Width = 960;
    private const int Height = 540;

    /// <summary>Drawn larger, for soft edges.</summary>
    private const int Finer = 2;

    public IEnumerable<PackRecipe> Recipes => [new("mapicons", Take)];

    private static void Take(PackWriter pack)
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
                scene.Add(stage.Build());
                var camera = scene.Add("Eye");
                camera.Position = eye;
                camera.Add<Camera>(view => (view.FieldOfView, view.Far) = (42, 400));
            });
            SceneLoader.Load(figures.Name);
            foreach (var time in Enum.GetValues<DayTime>())
            {
                var isNight = time == DayTime.Night;
                stage.NightObjects.Active = isNight;
                foreach (var name in landscape.GlowingMaterials) materials[name].Switch("DARK", !isNight);
                host.Step(2);
                Surroundings.Current = SkyTable.Of(figures.Landscape, Season.Summer, time, SkyWeather.Clear);
                // A small picture among bright ones needs more light than a dark room's whole screen.
                if (isNight) Surroundings.Current.Exposure *= 1.7f;
                // Smooth surfaces mirror the picture before.
                host.Photograph();
                pack.AddTexture(Develop($"{figures.Name}_{time}", host.Photograph()));
            }
        }
    }

    /// <summary>Where each landscape shows what it is: the stage, and a place on it.</summary>
    private static (int Stage, Vector3 Eye) Viewpoint(string landscape) => landscape switch
    {
        "coast" => (0, new Vector3(0.6f, 1.7f, -262)),
        "desert" => (0, new Vector3(0.6f, 1.7f, -250)),
        "city" => (0, new Vector3(0.6f, 1.7f, -272)),
        _ => (0, new Vector3(0.6f, 1.7f, -258)),
    };

    private static Texture Develop(string name, byte[] picture)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y, part) = (i / 4 % Width, i / 4 / Width, i % 4);
            var sum = 0;
            for (var k = 0; k < Finer * Finer; k++)
                sum += picture[((y * Finer + k / Finer) * Width * Finer + x * Finer + k % Finer) * 4 + part];
            pixels[i] = part == 3 ? (byte)255 : (byte)(sum / (Finer * Finer));
        }

        return Texture.FromPixels(name, Width, Height, pixels);
    }
}
