/*
 * Loads each car's pack from disk to time it and count its triangles. Run collects the paths and
 * hands them to Milliseconds and Triangles, which open the packs themselves and share no state.
 * Both give 0 for a pack without the wanted model, so that such packs don't decide a maximum.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Game.Vehicles;

namespace Duneshift.Benchmarks;

/// <summary>The loading times of cars, and their numbers of triangles.</summary>
public sealed class CarsBenchmark : Benchmark
{
    private const int Rounds = 5;

    public override void Run(Report report)
    {
        // The models contain the game's components, which are only registered when the game's assembly is loaded.
        RuntimeHelpers.RunClassConstructor(typeof(GameCar).TypeHandle);
        var packs = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "packs", "cars"), "*.pack");
        report.Title("Cars");
        // Tuples compare by their first item, so Max finds the longest time and brings the name
        // along. Max throws if no pack has a Vehicle model.
        var (slowest, name) = packs.Select(path => (Milliseconds(path, "Vehicle"), Path.GetFileNameWithoutExtension(path)))
            .Where(car => car.Item1 > 0).Max();
        report.Figure($"slowest car from its pack ({name})", slowest, "ms", 100);
        report.Figure(
            "all traffic from its pack", Milliseconds(Path.Combine(AppContext.BaseDirectory, "packs", "traffic", "trafficdefault.pack"), "Cars"), "ms");
        var arms = Pack.Open(Path.Combine(AppContext.BaseDirectory, "packs", "driver.pack")).Model("Arms").GetAllBelow<SkinRenderer>();
        // The arms are the same for each car, so adding them once after the maximum is enough:
        // 6,000 for the largest cockpit and 2,000 for the arms would give 8,000.
        report.Figure(
            "most triangles of a cockpit with the driver's arms",
            packs.Max(path => Triangles(path, "InGameCar")) + arms.Sum(arm => arm.Mesh!.TriangleCount), "", 10_000);
        report.Figure("most triangles of an outside model", packs.Max(path => Triangles(path, "InGarageCar")));
    }

    /// <summary>The shortest of several rounds, since other programs may slow some of them down.</summary>
    private static double Milliseconds(string path, string model)
    {
        var best = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            var started = Stopwatch.GetTimestamp();
            var pack = Pack.Open(path);
            if (!pack.Has($"{model}.glb")) return 0;
            pack.Model(model);
            best = Math.Min(best, Stopwatch.GetElapsedTime(started).TotalMilliseconds);
            // Unloading comes after the time is taken, so it doesn't count.
            pack.Unload();
        }

        return best;
    }

    private static int Triangles(string path, string part)
    {
        var pack = Pack.Open(path);
        // A missing model and a missing part both count as 0 instead of failing.
        var triangles = pack.Has("Vehicle.glb")
            ? pack.Model("Vehicle").Find(part)?.GetAllBelow<MeshRenderer>().Sum(renderer => renderer.Mesh!.TriangleCount) ?? 0
            : 0;
        pack.Unload();
        return triangles;
    }
}
