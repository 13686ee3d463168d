using System.Diagnostics;
using Duneshift.Desktop;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Benchmarks.Races;

/// <summary>Twenty races in a row, each as a player would: drive, crash, decline to continue, get paid, restart.</summary>
public sealed class RaceBenchmark : Benchmark
{
    private const int Races = 20;
    private const int SecondsOfDriving = 30;

    /// <summary>Draws only one frame per second, to be faster than real time.</summary>
    private const int FramesPerPicture = 60;

    public override void Run(Report report)
    {
        // The delays of the first race only occur in a new process.
        using (var first = HelperProcess.Start(this)) Console.Write(first.StandardOutput.ReadToEnd());
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true }, seed: 1);
        GeneralManager.Initialize();
        game.StepUntil(() => OnlineServicePF.WeatherEnabled);
        Registry.Quality = Quality.Low;
        SceneLoader.Load(GameManager.RaceSceneName);

        var (errors, overtakes, unpaid, wrong, score, coins) = (Log.Errors, 0, 0, 0, 0, 0);
        long memory = 0;
        var restart = double.MaxValue;
        for (var number = 0; number < Races; number++)
        {
            var before = Balance(game);
            var race = DriveToResult(game);
            overtakes += race.TotalOvertakes;
            score += race.Score;
            coins += Math.Max(0, race.SessionTotalMoney);
            if (!race.ResultArrived) unpaid++;
            else if (Balance(game) - before != race.SessionTotalMoney) wrong++;
            restart = Math.Min(restart, TimeRestart(game));
            // The first races fill caches that stay.
            if (number == 2) memory = GC.GetTotalMemory(forceFullCollection: true);
        }

        report.Figure("races", Races);
        report.Figure("errors in the log", Log.Errors - errors, "", 0);
        report.Figure("growth of memory over the last races", (GC.GetTotalMemory(forceFullCollection: true) - memory) / 1e6, "MB", 2);
        report.Figure("from 'again' to the road, quickest", restart, "ms", 500);
        report.Figure("overtakes", overtakes, "", Races, atLeast: true);
        report.Figure("points a race", (double)score / Races);
        report.Figure("coins a race", (double)coins / Races);
        report.Figure("races without an answer of the services", unpaid, "", 0);
        report.Figure("payouts that differ from the booked ones", wrong, "", 0);
    }

    public override void Help(string[] args) => WatchedRace.Measure(new Report());

    /// <summary>The player's balance according to the services.</summary>
    private static int Balance(GameHost game)
    {
        var answered = false;
        OnlineServicePF.GetUserInventory(() => answered = true);
        game.StepUntil(() => answered);
        return OnlineServicePF.Coins;
    }

    private static double TimeRestart(DuneshiftGame game)
    {
        var start = Stopwatch.GetTimestamp();
        IngameUI.Instance!.RestartRace();
        game.Step(2);
        game.Draw();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static GameManager DriveToResult(DuneshiftGame game)
    {
        game.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        var race = GameManager.Instance!;
        var driver = Scene.Current.Add("Driver");
        driver.Add<CarefulDriver>();
        for (var frame = 0; frame < SecondsOfDriving * 60 && race.CrashCount == 0; frame++) Show(game, frame);

        driver.Destroy();
        for (var frame = 0; race.RaceState == EnRaceState.Running; frame++)
        {
            // If there was no collision until now, cause one.
            if (frame == SecondsOfDriving * 60) race.Crash(fatal: true);
            if (race.IsFakePaused) IngameUI.Instance!.RewardPanel.OnCancelPressed();
            race.UserCar!.TakeInputThrottle();
            Show(game, frame);
        }

        game.StepUntil(() => race.RaceState == EnRaceState.PostFinished);
        game.Step(120);
        return race;
    }

    private static void Show(DuneshiftGame game, int frame)
    {
        game.Step();
        if (frame % FramesPerPicture == 0) game.Draw();
    }
}
