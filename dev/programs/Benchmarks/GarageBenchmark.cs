using System.Diagnostics;
using System.Runtime.CompilerServices;
using Duneshift.Desktop;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;

namespace Duneshift.Benchmarks;

/// <summary>The garage with five cars: turning around one, standing still, and between races.</summary>
public sealed class GarageBenchmark : Benchmark
{
    private const int Rounds = 20;
    private const int Pictures = 60;
    private const int RestingSeconds = 10;

    /// <summary>Frames in which the camera turns until it sees both the car and the driver.</summary>
    private const int FramesToDriver = 360;

    private static readonly string[] m_Cars = ["Thornback", "Stillwater", "Emberjack", "Courser", "Sunspear"];

    public override void Run(Report report)
    {
        report.Title("Garage, 1280 x 720");
        // Screens only open for the first time in a new process.
        using (var first = HelperProcess.Start(this)) Console.Write(first.StandardOutput.ReadToEnd());
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true, Width = 1280, Height = 720 }, seed: 1);
        GarageScene.Register();
        GeneralManager.Initialize();
        game.StepUntil(() => OnlineServicePF.IsWelcomeDataReceived);
        for (var i = 0; i < m_Cars.Length; i++)
        {
            OnlineServicePF.AddOwnedVehicle(new OwnedVehicle(m_Cars[i]));
            Registry.GaragePositions.SetVehiclePosition(m_Cars[i], 0, i);
        }

        Registry.CurrentCar = m_Cars[0];
        Enter(game, GarageScene.Name, () => GarageManager.Instance?.CurrentCar != null);
        // Show the garage first, as every player sees it before a race.
        Turn(game, Quality.High);
        report.Figure("from the click on Race to the road, first time", Race(game), "s", 2);
        for (var i = 0; i < Pictures; i++)
        {
            game.Step();
            game.Draw();
        }

        report.Figure("memory in that race", Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB", 400);
        long memory = 0;
        var quickest = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            Enter(game, GameManager.RaceSceneName, () => GameManager.Instance?.UserCar != null);
            quickest = Math.Min(quickest, Enter(game, GarageScene.Name, () => GarageManager.Instance?.CurrentCar != null));
            // The first rounds fill permanent caches.
            if (round == 2) memory = GC.GetTotalMemory(forceFullCollection: true);
        }

        report.Figure("from the race to the garage, quickest", quickest, "s", 1.5);
        report.Figure("growth of memory over the last rounds", (GC.GetTotalMemory(forceFullCollection: true) - memory) / 1e6, "MB", 20);
        report.Figure("pictures while turning, High", Turn(game, Quality.High), "a second", 25, atLeast: true);
        report.Figure("pictures while turning, Lowest", Turn(game, Quality.Lowest), "a second", 50, atLeast: true);
        IngarageUI.Instance!.OpenGear();
        report.Figure("pictures while the driver turns, High", Turn(game, Quality.High), "a second", 25, atLeast: true);
        Enter(game, GarageScene.Name, () => GarageManager.Instance?.CurrentCar != null);
        Input.SetAxis(PadAxis.RightX, 1);
        game.Step(FramesToDriver);
        Input.SetAxis(PadAxis.RightX, 0);
        report.Figure("processor cores in use at rest", Rest(game), "", 0.3);
    }

    public override void Help(string[] args) => OpenedScreens.Measure(new Report());

    /// <summary>Seconds until the scene is shown with its car.</summary>
    private static double Enter(DuneshiftGame game, string scene, Func<bool> isThere)
    {
        var started = Stopwatch.GetTimestamp();
        SceneLoader.Load(scene);
        game.Step();
        game.StepUntil(isThere);
        game.Draw();
        return Stopwatch.GetElapsedTime(started).TotalSeconds;
    }

    /// <summary>Starts a race like a player, with the loading screen. Returns the seconds until the countdown.</summary>
    private static double Race(DuneshiftGame game)
    {
        var started = Stopwatch.GetTimestamp();
        ClickOnRace();
        var frames = 0;
        while (GameManager.Instance?.UserCar == null)
        {
            // As in a window, the game catches up after a slow picture.
            var due = (int)(Stopwatch.GetElapsedTime(started).TotalSeconds / Clock.FrameLength) - frames;
            game.Step(Math.Clamp(due, 1, 5));
            frames += Math.Max(due, 1);
            game.Draw();
        }

        game.Draw();
        return Stopwatch.GetElapsedTime(started).TotalSeconds;
    }

    /// <summary>A separate method, since the calling one would otherwise keep the garage in memory during the race.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void ClickOnRace()
    {
        RaceContext.Choose(RaceKind.Endless);
        IngarageUI.Instance!.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
    }

    private static double Turn(DuneshiftGame game, Quality quality)
    {
        QualityManager.Instance.QualityLevel = quality;
        Input.SetAxis(PadAxis.RightX, 1);
        var best = 0.0;
        // Take the best run, since other programs can only make it slower.
        for (var run = 0; run < 4; run++)
        {
            var started = Stopwatch.GetTimestamp();
            for (var i = 0; i < Pictures; i++)
            {
                game.Step();
                game.Draw();
            }

            best = Math.Max(best, Pictures / Stopwatch.GetElapsedTime(started).TotalSeconds);
        }

        Input.SetAxis(PadAxis.RightX, 0);
        return best;
    }

    /// <summary>After five seconds without input, while the driver turns to the car, as he does regularly.</summary>
    private static double Rest(DuneshiftGame game)
    {
        var driver = GarageManager.Instance!.CharacterCustomization!.Animator!;
        driver.Time = driver.Length - RestingSeconds - 5;
        for (var frame = 0; frame < 5 * 60; frame++)
        {
            game.Step();
            game.Draw();
        }

        var (started, used) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        for (var frame = 1; frame <= RestingSeconds * 60; frame++)
        {
            game.Step();
            game.Draw();
            var early = frame / 60.0 - Stopwatch.GetElapsedTime(started).TotalSeconds;
            if (early > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        }

        return (Environment.CpuUsage.TotalTime - used) / Stopwatch.GetElapsedTime(started);
    }
}
