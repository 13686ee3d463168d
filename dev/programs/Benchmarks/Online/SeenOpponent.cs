using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Race;

namespace Duneshift.Benchmarks.Online;

/// <summary>How smoothly the opponent's car moves in a race of two processes over a bad connection.</summary>
internal sealed class SeenOpponent
{
    /// <summary>The time of a crash, including the return to the road.</summary>
    private const float SecondsOfCrash = 4;

    private readonly List<float> m_Errors = [];
    private double m_CrashEnds;
    private float m_LastPlace;

    /// <summary>Logs in and meets the other player. Used by both processes.</summary>
    public static DuelPlayer Meet(Uri server, string secret)
    {
        var player = new DuelPlayer(server, secret, speed: 1);
        player.Meet();
        player.WaitForCountdown();
        return player;
    }

    public static void Drive(DuelPlayer player)
    {
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.Running);
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.PostFinished);
    }

    public void Measure(Report report, Benchmark benchmark, Uri server)
    {
        using var other = HelperProcess.Start(benchmark, $"{server}");
        var player = Meet(server, "the secret of the one who looks");
        GameManager.Instance!.OpponentCrashed += () => m_CrashEnds = Clock.Now + SecondsOfCrash;
        player.FramePassed = Look;
        Drive(player);
        other.WaitForExit();

        m_Errors.Sort();
        report.Title("Two games race each other over that line");
        report.Figure("from the match to the countdown", player.SecondsToCountdown, "s", 7.5);
        report.Figure("pictures of the opponent's car", m_Errors.Count);
        report.Figure("its way from one to the next differs from its speed's, median", m_Errors[m_Errors.Count / 2], "m");
        report.Figure("of 99 %", m_Errors[m_Errors.Count * 99 / 100], "m");
        report.Figure("at most", m_Errors[^1], "m", 0.3);
    }

    /// <summary>Measures in each frame how far the car's movement differs from its speed.</summary>
    private void Look()
    {
        if (GameManager.Instance is not { RaceState: EnRaceState.Running, OpponentCar: { } car }) return;
        var place = car.Object.Position.Z;
        var error = MathF.Abs(place - m_LastPlace - car.Speed * Clock.FrameLength);
        m_LastPlace = place;
        if (Clock.Now > m_CrashEnds && GameManager.RaceTime > 1) m_Errors.Add(error);
    }
}
