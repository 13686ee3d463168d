using System.Diagnostics;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Benchmarks.Races;

/// <summary>
/// The first race after the program's start, measured picture by picture: it begins to rain, the car has a final crash,
/// and the result is shown. At the lowest quality, which is for computers without a graphics card.
/// </summary>
internal sealed class WatchedRace : Component
{
    private const double Late = 33;

    private readonly List<double> m_Driving = [];
    private readonly List<double> m_Cuts = [];
    private long m_Shown;
    private long m_LastPicture;

    public static void Measure(Report report)
    {
        using var game = new DuneshiftGame(new WindowOptions("Duneshift") { IsOffScreen = true, KeepsTime = true }, seed: 1);
        var race = new SceneObject("Spectator").Add<WatchedRace>();
        race.Object.KeepAcrossLoads();
        game.Run();
        Tell("pictures while driving, by the clock", race.m_Driving);
        Tell("pictures of the question, the finish and the result", race.m_Cuts);

        void Tell(string what, List<double> pictures)
        {
            report.Figure(what, pictures.Count);
            report.Figure("from one to the next, mean", pictures.Average(), "ms", 16.7);
            report.Figure("from one to the next, longest", pictures.Max(), "ms", Late);
            report.Figure($"over {Late} ms", pictures.Count(time => time > Late), "", 0);
        }
    }

    protected override void OnStarted() => Routines.Start(this, Play());

    protected override void OnFrame()
    {
        if (DrawRate.Pictures == m_Shown) return;
        m_Shown = DrawRate.Pictures;
        if (GameManager.Instance is not { RaceState: > EnRaceState.Preparing } race) return;
        // The first picture of the road ends the loading time.
        var pictures = race is { RaceState: EnRaceState.Running, IsFakePaused: false } ? m_Driving : m_Cuts;
        if (m_LastPicture != 0) pictures.Add(Stopwatch.GetElapsedTime(m_LastPicture).TotalMilliseconds);
        m_LastPicture = Stopwatch.GetTimestamp();
    }

    private static IEnumerator<Wait?> Play()
    {
        GeneralManager.Initialize();
        while (!OnlineServicePF.WeatherEnabled) yield return null;
        Registry.Quality = Quality.Lowest;
        SceneLoader.Load(GameManager.RaceSceneName);
        while (GameManager.Instance is not { RaceState: EnRaceState.Running, UserCar: not null }) yield return null;

        var race = GameManager.Instance;
        var driver = Scene.Current.Add("Driver").Add<CarefulDriver>();
        yield return Wait.Seconds(5);
        race.Weather = Weather.Rainy;
        yield return Wait.Seconds(16);
        driver.Destroy();
        race.Crash(fatal: true);
        while (!race.IsFakePaused) yield return null;
        yield return Wait.RealSeconds(3);
        IngameUI.Instance!.RewardPanel.OnCancelPressed();
        while (race.RaceState != EnRaceState.PostFinished) yield return null;
        yield return Wait.RealSeconds(5);
        GameHost.RequestQuit();
    }
}
