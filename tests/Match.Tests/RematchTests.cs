/*
 * Checks across two processes that a player who wants a rematch and has minimised the window is
 * called back once the opponent agrees, and that the second race then really runs. The test plays
 * the first player and starts Who_agrees_later as the second process. Both go through Drive to
 * finish a race in the same room. The first asks for the rematch straight away, while the second
 * waits to see that wish before it agrees, and its report decides the test.
 */
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Match.Tests;

/// <summary>Two whole games that race each other twice.</summary>
public sealed class RematchTests : IDisposable
{
    private const string Room = "ours";

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    private static GameManager Race => GameManager.Instance!;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public async Task Who_waits_for_a_rematch_in_a_minimised_window_is_called_back_and_lets_nobody_stand_on_the_road()
    {
        using var server = new ServerProcess(m_Folder);
        using var other = SecondProcess.Start(nameof(Who_agrees_later), server.Address);
        var player = new DuelPlayer(server.Address, "the first one's secret", speed: 3);
        Drive(player);
        MultiplayerManager.RaceAgain();
        // Nor does a new level hold the race up.
        IngameUI.Instance!.LevelUpPanel.Shown = true;
        player.IsMinimised = true;
        // Read on another task, so that this thread can stay in WaitUntil. Waiting for the report
        // here directly would leave this player's game idle while the other process still needs it
        // for the second race.
        var reading = Task.Run(() => SecondProcess.ReadReport<Report>(other));
        player.WaitUntil(() => reading.IsCompleted);
        Assert.Equal((true, true), ((await reading).HasBegun, player.IsCalledBack));
    }

    /// <summary>The second process, which the test above starts.</summary>
    [Fact(Explicit = true)]
    public void Who_agrees_later()
    {
        var player = new DuelPlayer(SecondProcess.Server, "the second one's secret", speed: 3);
        Drive(player);
        player.WaitUntil(() => MultiplayerManager.OpponentWantsRaceAgain);
        player.RaceAgain();
        // Leaving Preparing doesn't prove a start, as the state may also move on to something
        // other than Running; the report tells the two apart.
        player.WaitUntil(() => Race.RaceState != EnRaceState.Preparing);
        SecondProcess.Report(new Report(Race.RaceState == EnRaceState.Running));
    }

    /// <summary>
    /// Ends the first race early: once its clock has passed 1, the car is put one unit beyond the
    /// finish line. The last wait also asks for the result, so neither player goes on to the
    /// rematch before the first race is settled.
    /// </summary>
    private static void Drive(DuelPlayer player)
    {
        player.Meet(Room);
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running } && GameManager.RaceTime > 1);
        Race.UserCar!.Position = new Vector3(0, 0, Race.FinishLine!.Position.Z + 1);
        player.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
    }

    private sealed record Report(bool HasBegun);
}
