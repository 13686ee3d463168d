using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Match.Tests;

/// <summary>
/// Two whole games on a slow connection that loses every twelfth datagram: one player leaves, and the other sees the result.
/// </summary>
public sealed class LeavingTests : IDisposable
{
    private const string Room = "ours";

    /// <summary>As in the room, which pays 180 coins for a win.</summary>
    private const int Stake = 100;

    /// <summary>The services wouldn't accept a faster finish with the first car.</summary>
    private const float SecondsToFinish = 30;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    private static GameManager Race => GameManager.Instance!;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    /// <param name="seconds">The time of leaving on the race's clock: negative in the countdown, and far below 0 while both still
    /// agree on the race.</param>
    /// <param name="isFirst">Whether the player finishes in the same frame.</param>
    [Theory]
    [InlineData(-9, false, 0, "Draw", 0)]
    [InlineData(-2.5f, false, 0, "Draw", 0)]
    [InlineData(-0.1f, false, 0, "Draw", 0)]
    [InlineData(0.5f, false, -Stake, "User", 180)]
    [InlineData(8, false, -Stake, "User", 180)]
    [InlineData(SecondsToFinish, true, 180, "Opponent", -Stake)]
    public async Task Both_see_what_the_books_say(float seconds, bool isFirst, int mine, string theirResult, int theirs)
    {
        using var line = new LossyLine(delayMilliseconds: 70, jitterMilliseconds: 10, loss: 0.08, seed: 1);
        using var server = new ServerProcess(m_Folder, 0, "--outside", $"{line.Port}");
        line.ServerPort = server.Address.Port;
        using var other = SecondProcess.Start(nameof(Who_stays), server.Address);
        var player = new DuelPlayer(server.Address, "the first one's secret", speed: 1);
        SceneLoader.Register(GameManager.GarageSceneName, _ => { });
        var coins = player.CountCoins();
        player.Meet(Room);
        player.WaitUntil(() => GameManager.Instance is { } race && TimeOf(race) >= seconds);
        if (isFirst)
        {
            Race.UserCar!.Position = new Vector3(0, 0, Race.FinishLine!.Position.Z + 1);
            player.WaitUntil(() => Race.UserFinishedRace);
        }

        IngameUI.Instance!.GoToGarage(showAd: false);
        var reading = Task.Run(() => SecondProcess.ReadReport<LeavingReport>(other));
        player.WaitUntil(() => reading.IsCompleted);
        var report = await reading;
        Assert.Equal((theirResult, theirResult), (report.FirstSeen, report.Winner));
        Assert.InRange(report.Booked - theirs, 0, 60);
        Assert.InRange(player.CountCoins() - coins - mine, 0, 60);
    }

    /// <summary>The lost connection is only noticed after the start.</summary>
    [Fact]
    public async Task A_line_that_breaks_in_the_countdown_brings_nobody_anything()
    {
        using var server = new ServerProcess(m_Folder);
        using var line = new LossyLine(delayMilliseconds: 5, jitterMilliseconds: 0, loss: 0, seed: 1) { ServerPort = server.Address.Port };
        using var other = SecondProcess.Start(nameof(Who_stays), server.Address);
        var player = new DuelPlayer(server.Address, "the first one's secret", speed: 1, line.Port);
        var coins = player.CountCoins();
        player.Meet(Room);
        player.WaitForCountdown();
        line.IsCut = true;
        player.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
        Assert.Equal((EnWinner.Draw, coins), (Race.MultiplayerWinner, player.CountCoins()));
        var reading = Task.Run(() => SecondProcess.ReadReport<LeavingReport>(other));
        player.WaitUntil(() => reading.IsCompleted);
        Assert.Equal(new LeavingReport("Draw", "Draw", 0), await reading);
    }

    /// <summary>The second process, which the tests above start.</summary>
    [Fact(Explicit = true)]
    public void Who_stays()
    {
        var player = new DuelPlayer(SecondProcess.Server, "the second one's secret", speed: 1);
        var coins = player.CountCoins();
        player.Meet(Room);
        player.WaitUntil(() => Race is { WinnerDetermined: true });
        var seen = $"{Race.MultiplayerWinner}";
        player.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
        SecondProcess.Report(new LeavingReport(seen, $"{Race.MultiplayerWinner}", player.CountCoins() - coins));
    }

    private static float TimeOf(GameManager race) => race switch
    {
        { CountdownStarted: false } => -10,
        { RaceState: EnRaceState.Preparing } => -race.SecondsToStart,
        _ => GameManager.RaceTime,
    };
}
