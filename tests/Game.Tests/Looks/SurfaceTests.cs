/*
 * Draws every shader of the shaders pack once per combination of surroundings and quality, and
 * expects no new logged errors. All shaders are put into one scene, each on a plain mesh and on a
 * scattered one, so a single draw covers them all.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Tests.Looks;

public sealed class SurfaceTests
{
    /// <summary>A shader that a graphics driver rejects is drawn in plain grey, which may stay unnoticed for weeks.</summary>
    [Fact]
    public void Every_surface_of_the_content_builds_for_day_and_wet_night_at_lowest_and_highest_quality()
    {
        using var host = new WindowHost(new WindowOptions("test") { IsOffScreen = true, Width = 64, Height = 36 }, seed: 1);
        Scene.Current.Add("eye").Add<Camera>();
        Scene.Current.Add("lamp").Add<Light>();
        // One triangle at a depth of 5 whose normals point back along the Z axis; it only has to
        // give each material something to draw.
        var mesh = new Mesh
        {
            Positions = [new(-1, -1, 5), new(0, 1, 5), new(1, -1, 5)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Indices = [0, 1, 2],
            Parts = [new MeshPart(0, 3)],
        };
        var shaders = PackLibrary.Load("shaders")!.Entries.Select(Path.GetFileNameWithoutExtension).ToList();
        // An empty pack would leave nothing to draw, and the test would pass without checking
        // anything.
        Assert.NotEmpty(shaders);
        foreach (var shader in shaders)
        {
            // The same shader is used by two kinds of renderer, the second with cutout blending,
            // so both ways of drawing it are tried.
            Scene.Current.Add(shader!).Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, [new Material(shader!, shader!)]));
            Scene.Current.Add(shader!).Add<ScatterRenderer>(renderer =>
            {
                renderer.Mesh = mesh;
                renderer.Places = [new Placement(Vector3.Zero, 0, 1, 0)];
                renderer.Materials = [new Material(shader!, shader!) { Blend = BlendMode.Cutout }];
            });
        }

        host.Step();
        // Taken after the step and before the first draw, so that only errors logged while drawing
        // make the test fail.
        var errors = Log.Errors;
        // Default surroundings, then a wet night with rows of lamps. With two qualities each, this
        // makes four draws.
        Surroundings[] airs =
            [new(), new() { Night = 1, Wetness = 1, SunColor = new Vector3(0.1f), Lamps = new LampRows(40, -8, 8, 8, Vector3.One) }];
        foreach (var air in airs)
        {
            Surroundings.Current = air;
            foreach (var quality in new[] { PictureQuality.Lowest, PictureQuality.High })
            {
                PictureQuality.Level = quality;
                host.Draw();
            }
        }

        Assert.Equal(errors, Log.Errors);
    }
}
