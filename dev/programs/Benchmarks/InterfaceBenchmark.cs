using System.Diagnostics;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Benchmarks;

/// <summary>The cost of the interface in a race in traffic.</summary>
public sealed class InterfaceBenchmark : Benchmark
{
    private const int Frames = 60;
    private const int Runs = 12;

    public override void Run(Report report)
    {
        report.Title("Interface, 1280 x 720");
        var options = new WindowOptions("Duneshift") { IsOffScreen = true, Width = 1280, Height = 720 };
        using var game = new DuneshiftGame(options, seed: 1);
        SceneLoader.Load(GameManager.RaceSceneName);
        game.StepUntil(() => IngameUI.Instance != null);
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        game.Step(600);
        var (with, withBytes) = Measure(game);
        IngameUI.Instance!.Destroy();
        game.Step();
        var (without, withoutBytes) = Measure(game);
        report.Figure("drawing and logic of the race's display", with - without, "ms a frame", 2);
        report.Figure("memory that it allocates", withBytes - withoutBytes, "bytes a frame", 0);
    }

    /// <summary>Takes the best of several runs, since other programs can only make it slower.</summary>
    private static (double Milliseconds, double Bytes) Measure(DuneshiftGame game)
    {
        var (least, leastBytes) = (double.MaxValue, double.MaxValue);
        for (var run = 0; run < Runs; run++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var started = Stopwatch.GetTimestamp();
            for (var i = 0; i < Frames; i++)
            {
                game.Step();
                game.Draw();
            }

            least = Math.Min(least, Stopwatch.GetElapsedTime(started).TotalMilliseconds / Frames);
            leastBytes = Math.Min(leastBytes, (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Frames);
        }

        return (least, leastBytes);
    }
}
