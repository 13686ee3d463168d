using System.Diagnostics;
using Duneshift.Benchmarks.Driving;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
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
        StartRace(game);
        game.Step(600);
        // On the same machine, the nearest game of this kind draws 110 at its lowest quality, with less to see.
        Draw(report, game, "at the lowest quality", Quality.Lowest, 110, triangles: 50_000);
        Draw(report, game, "at the highest quality", Quality.High, 30, triangles: 120_000);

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
        DriveElsewhere(report, game);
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

    /// <summary>The other roads at the highest quality, and the city also in its most expensive light and weather.</summary>
    private static void DriveElsewhere(Report report, DuneshiftGame game)
    {
        (string Map, string Name, DayStatus Time, Weather Weather, double Goal)[] drives =
        [
            ("Map2", "on the coast", DayStatus.Day, Weather.Clear, 30),
            ("Map3", "in the desert", DayStatus.Day, Weather.Clear, 30),
            ("Map4", "in the city", DayStatus.Day, Weather.Clear, 30),
            ("Map4", "in the city at night", DayStatus.Night, Weather.Clear, 30),
            ("Map4", "in the city in the rain", DayStatus.Day, Weather.Rainy, 25),
            ("Map4", "in the city in a rainy night", DayStatus.Night, Weather.Rainy, 25),
        ];
        OnlineServicePF.WeatherEnabled = true;
        foreach (var (map, name, time, weather, goal) in drives)
        {
            RoadFiles.Fetch(game, map);
            (GameManager.MapName, GameManager.DayStatus) = (map, time);
            StartRace(game);
            Scene.Current.Add("Weather").Add<LastingWeather>(lasting => lasting.Weather = weather);
            game.Step(600);
            Draw(report, game, name, Quality.High, goal, triangles: 120_000);
        }
    }

    private static void StartRace(DuneshiftGame game)
    {
        SceneLoader.Load(GameManager.RaceSceneName);
        game.Step(2);
        game.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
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
        report.Figure($"pictures a second {name}", Pictures / passed, "1/s", goal, atLeast: true);
        report.Figure($"triangles {name}", game.Triangles, "", triangles);
        report.Figure($"processor time of a picture {name}", worked.TotalMilliseconds / Pictures, "ms");
    }
}
