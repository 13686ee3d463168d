using System.Diagnostics;
using Duneshift.Engine.Time;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Match.Tests;

/// <summary>Two whole games on a slow connection, whose machines are slow to draw their first frames.</summary>
public sealed class StartTests : IDisposable
{
    private const string Room = "ours";

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public async Task Both_see_go_at_the_same_moment_and_each_card_above_its_car()
    {
        using var line = new LossyLine(delayMilliseconds: 70, jitterMilliseconds: 10, loss: 0.08, seed: 1);
        using var server = new ServerProcess(m_Folder, 0, "--outside", $"{line.Port}");
        line.ServerPort = server.Address.Port;
        using var other = SecondProcess.Start(nameof(Who_leads), server.Address);
        var player = new DuelPlayer(server.Address, "the first one's secret", speed: 1);
        // The first player in the room leads.
        await Read(player, other);
        var entered = Clock.Real;
        player.WaitUntil(() => Clock.Real > entered + 1);

        Stall(player, 2, race => race.OpponentCar != null);
        var mine = WaitForGo(player);
        // A message may be lost and sent again, and the machine may be busy.
        Assert.InRange((mine.Moment - (await Read(player, other)).Moment).TotalSeconds, -0.8, 0.8);
    }

    /// <summary>The second process, which the test above starts.</summary>
    [Fact(Explicit = true)]
    public void Who_leads()
    {
        var player = new DuelPlayer(SecondProcess.Server, "the second one's secret", speed: 1);
        SecondProcess.Report(new Report(DateTime.UtcNow));
        // By then both have agreed on the road, and the answer is being sent.
        var frames = 0;
        Stall(player, 1.6, _ => MultiplayerManager.Match!.OpponentGameVersionFromIntro > 0 && ++frames > 5);
        SecondProcess.Report(WaitForGo(player));
        player.WaitUntil(() => GameManager.RaceTime > 2);
    }

    /// <summary>Blocks the game once for a while, like a frame that takes long to draw.</summary>
    private static void Stall(DuelPlayer player, double seconds, Func<GameManager, bool> when) => player.FramePassed = () =>
    {
        if (GameManager.Instance is not { UserCar: not null } race || !when(race)) return;
        player.FramePassed = null;
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
    };

    private static async Task<Report> Read(DuelPlayer player, Process other)
    {
        var reading = Task.Run(() => SecondProcess.ReadReport<Report>(other));
        player.WaitUntil(() => reading.IsCompleted);
        return await reading;
    }

    private static Report WaitForGo(DuelPlayer player)
    {
        player.Meet(Room);
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        var report = new Report(DateTime.UtcNow);
        CheckCards(GameManager.Instance!, IngameUI.Instance!.MultiReadyPanel);
        return report;
    }

    /// <summary>
    /// Before the start each player's card is above their car. The camera faces the cars, so left and right are swapped.
    /// </summary>
    private static void CheckCards(GameManager race, MultiReadyPanel panel) => Assert.Equal(
        race.UserCar!.Position.X < race.OpponentCar!.Object.Position.X,
        panel.PlayerReadyPanel.Anchor.Min.X > panel.OpponentReadyPanel.Anchor.Min.X);

    private sealed record Report(DateTime Moment);
}
