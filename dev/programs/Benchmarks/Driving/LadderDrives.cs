using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Benchmarks.Driving;

/// <summary>
/// Drives every level of the challenge ladder with average skill, in the cars that players have by then. A level that is hardly
/// ever won would stop most players.
/// </summary>
internal static class LadderDrives
{
    private const int Tries = 20;
    private const int EnoughWins = 6;

    /// <summary>Who hasn't bought the better car yet may need more tries, but must get on too.</summary>
    private const int EnoughWinsBefore = 3;

    private const int MostFrames = 10 * 3600;

    /// <summary>From each of these levels on, the car of those who climb fast, and the one that most others have.</summary>
    private static readonly (int Level, string[] Cars)[] m_Cars =
        [(1, ["Prius"]), (7, ["Prius", "Skitter"]), (17, ["Skitter", "Thornback"]), (31, ["Thornback", "Nightjar"])];

    private static int Levels => GameManager.ChallengeModeLevelsData.Levels.Count;

    /// <summary>A process can only have one game, so the levels are divided among several processes.</summary>
    public static void Measure(Benchmark benchmark, Report report)
    {
        var drives = Math.Max(1, Environment.ProcessorCount / 2);
        var helpers = Enumerable.Range(0, drives).Select(first => HelperProcess.Start(benchmark, $"{first + 1}", $"{drives}")).ToList();
        report.Title("The challenge ladder, driven by an average driver");
        for (var level = 1; helpers[(level - 1) % drives].StandardOutput.ReadLine() is { } result; level++)
        {
            var cars = CarsAt(level);
            foreach (var (car, figures) in cars.Zip(result.Split(' ').Chunk(2)))
            {
                var enough = car == cars[^1] ? EnoughWins : EnoughWinsBefore;
                report.Figure($"level {level}, {car}: won of {Tries} tries", int.Parse(figures[0]), "", enough, atLeast: true);
                report.Figure($"level {level}, {car}: seconds left", float.Parse(figures[1]));
            }
        }

        helpers.ForEach(helper => helper.Dispose());
    }

    /// <summary>Prints a line for each level: for each car how many tries were won, and the average remaining seconds.</summary>
    public static void Try(int first, int step)
    {
        var host = new GameHost(seed: 1);
        Configure();
        RaceScene.Register();
        // Skip the program's first seconds.
        host.Step(180);
        for (var level = first; level <= Levels; level += step)
            Console.WriteLine(string.Join(' ', CarsAt(level).Select(car => Try(host, level, car))));
    }

    private static string Try(GameHost host, int level, string car)
    {
        var left = new List<float>();
        for (var i = 0; i < Tries; i++)
        {
            Chance.Seed(level * Tries + i);
            if (Win(host, level, car) is { } seconds) left.Add(seconds);
        }

        return $"{left.Count} {left.DefaultIfEmpty().Average():0}";
    }

    private static string[] CarsAt(int level) => m_Cars.Last(cars => cars.Level <= level).Cars;

    /// <summary>Sets the traffic density of the tables.</summary>
    private static void Configure()
    {
        var table = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "remote-configuration.json")))!.AsObject();
        RemoteConfiguration.Receive(new("", new JsonObject(
            table.Where(entry => entry.Value != null).Select(entry => KeyValuePair.Create(entry.Key, (JsonNode?)entry.Value!.ToJsonString())))));
    }

    /// <summary>Drives a level once. Returns the remaining seconds, or null if it was lost.</summary>
    private static float? Win(GameHost host, int level, string car)
    {
        Registry.CurrentCar = car;
        RaceContext.Choose(RaceKind.Challenge);
        GameManager.CurrentChallengeModeLevelIndex = level - 1;
        RoadFiles.Fetch(host, GameManager.CurrentChallengeModeLevel.MapId);
        SceneLoader.Load(GameManager.RaceSceneName);
        host.Step(2);
        host.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Scene.Current.Add("Driver").Add<AverageDriver>();

        var race = GameManager.Instance!;
        // The offer to continue means that the race is lost.
        if (!host.StepUntil(() => race.IsOver || race.IsFakePaused, MostFrames)) throw new TimeoutException($"Level {level} doesn't end");
        return race.MultiplayerWinner == EnWinner.User ? race.TimeRemaining : null;
    }
}
