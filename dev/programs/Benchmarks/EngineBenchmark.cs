using System.Diagnostics;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Benchmarks;

/// <summary>A race in full traffic in a window of 1280×720, without a display.</summary>
public sealed class EngineBenchmark : Benchmark
{
    private const int Pictures = 240;

    public override void Run(Report report)
    {
        report.Title("Engine");
        // Start twice, since the first start fills the caches of the disk and the graphics driver.
        _ = TimeToFirstPicture();
        report.Figure("start to first picture", TimeToFirstPicture(), "s", 2);

        using var game = Start();
        SceneLoader.Load(GameManager.RaceSceneName);
        game.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        game.Step(600);
        Draw(report, game, "lowest", Quality.Lowest, 60, triangles: 50_000);
        Draw(report, game, "highest", Quality.High, 25, triangles: 120_000);

        var started = Stopwatch.GetTimestamp();
        game.Step(Pictures);
        report.Figure("logic of a frame", Stopwatch.GetElapsedTime(started).TotalMilliseconds / Pictures, "ms", 2);
        var allocated = new long[Pictures];
        for (var i = 0; i < Pictures; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Step();
            game.Draw();
            allocated[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // Overtaking, new cars and changed numbers allocate a little; all other frames must allocate nothing.
        report.Figure("allocated by a frame and its picture, nine in ten", allocated.Order().ElementAt(Pictures * 9 / 10), "bytes", 0);
        report.Figure("allocated by the others together", allocated.Sum(), "bytes in 4 s");
        report.Figure("memory", Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB", 400);
    }

    /// <summary>Reports when the first scene is shown.</summary>
    public override void Help(string[] args)
    {
        using var game = Start();
        game.Step(2);
        game.Draw();
        Console.WriteLine("drawn");
    }

    private static DuneshiftGame Start() => new(new WindowOptions("Duneshift") { IsOffScreen = true }, seed: 1);

    private double TimeToFirstPicture()
    {
        var started = Stopwatch.GetTimestamp();
        using var game = HelperProcess.Start(this);
        while (game.StandardOutput.ReadLine() is { } line && line != "drawn") { }
        var passed = Stopwatch.GetElapsedTime(started).TotalSeconds;
        game.WaitForExit();
        return passed;
    }

    /// <summary>
    /// Runs one frame of the game before each picture. The processor time includes all cores, and is reliable on a busy machine
    /// too.
    /// </summary>
    private static void Draw(Report report, DuneshiftGame game, string name, Quality quality, double goal, int triangles)
    {
        QualityManager.Instance.QualityLevel = quality;
        GameManager.Instance!.UserCar!.SetMirrorCamActive(SettingsManager.Instance.MirrorsOn);
        for (var i = 0; i < 30; i++) game.Draw();
        var worked = Process.GetCurrentProcess().TotalProcessorTime;
        var started = Stopwatch.GetTimestamp();
        for (var i = 0; i < Pictures; i++)
        {
            game.Step();
            game.Draw();
        }

        var passed = Stopwatch.GetElapsedTime(started).TotalSeconds;
        worked = Process.GetCurrentProcess().TotalProcessorTime - worked;
        report.Figure($"pictures a second at the {name} quality", Pictures / passed, "1/s", goal, atLeast: true);
        report.Figure($"triangles at the {name} quality", game.Triangles, "", triangles);
        report.Figure($"processor time of a picture at the {name} quality", worked.TotalMilliseconds / Pictures, "ms");
    }
}
