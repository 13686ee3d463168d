using Duneshift.Engine.Scenes;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Server.Tests;

/// <summary>Two whole games in separate processes find each other and race through the real server.</summary>
public sealed class DuelTests : IDisposable
{
    /// <summary>Not faster, since the server measures the countdown with its own clock.</summary>
    private const int Speed = 3;

    /// <summary>The other game wouldn't believe that the car can be at the finish any sooner.</summary>
    private const float SecondsOnTheRoad = 30;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    private static GameManager Race => GameManager.Instance!;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public void Both_see_one_race_and_are_paid_what_they_see()
    {
        using var server = new ServerProcess(m_Folder);
        using var other = SecondProcess.Start(nameof(Other_player), server.Address);
        var player = Meet(server);
        var first = Drive(player, wins: true);
        player.RaceAgain();
        DuelReport[] mine = [first, Drive(player, wins: false)];
        DuelReport[] theirs = [SecondProcess.ReadReport<DuelReport>(other), SecondProcess.ReadReport<DuelReport>(other)];

        Assert.Equal(["User", "Opponent"], mine.Select(race => race.Winner));
        Assert.Equal(["Opponent", "User"], theirs.Select(race => race.Winner));
        Assert.Equal(mine.Select(race => race.Road), theirs.Select(race => race.Road));
        Assert.Equal(mine.Select(race => (race.Money, race.TheirMoney)), theirs.Select(race => (race.TheirMoney, race.Money)));
        Assert.All(mine.Concat(theirs), race =>
        {
            Assert.Equal(race.Money, race.Booked);
            Assert.InRange(race.OpponentsWay, 30, 500);
        });

        // The opponent leaves now, which no longer affects the result.
        var coins = player.CountCoins();
        player.WaitUntil(() => !MultiplayerManager.IsOpponentConnected);
        Assert.Equal((coins, EnWinner.Opponent), (player.CountCoins(), Race.MultiplayerWinner));
    }

    [Theory]
    [InlineData(0, false, "Draw", 0)]
    [InlineData(10, false, "User", 180)]
    [InlineData(SecondsOnTheRoad, true, "User", 180)]
    public void Who_goes_away_loses_only_after_the_start(float raceTime, bool playerFinishes, string winner, int stake)
    {
        using var server = new ServerProcess(m_Folder);
        using var other = SecondProcess.Start(nameof(Other_player), server.Address);
        // Wait long enough to notice that the opponent has left.
        GameManager.DelayedReady = raceTime > 0 ? 0 : 60;
        var player = Meet(server);
        var coins = player.CountCoins();
        player.WaitUntil(() => GameManager.RaceTime >= raceTime);
        other.Kill();
        // Nobody has noticed yet that the opponent is gone.
        if (playerFinishes) CrossLine(player);
        ExpectEnd(player, coins, winner, stake);
    }

    [Fact]
    public void A_line_that_breaks_for_both_is_nobodys_fault()
    {
        using var line = new LossyLine(delayMilliseconds: 5, jitterMilliseconds: 0, loss: 0, seed: 1);
        using var server = new ServerProcess(m_Folder, 0, "--outside", $"{line.Port}");
        line.ServerPort = server.Address.Port;
        using var other = SecondProcess.Start(nameof(Other_player), server.Address);
        var player = Meet(server);
        var coins = player.CountCoins();
        player.WaitUntil(() => GameManager.RaceTime > 10);
        line.IsCut = true;
        // The services take a while to find out who has won, and the player is told why the car stops.
        player.WaitUntil(() => Race.IsOver);
        Assert.Equal((true, false), (IngameUI.Instance!.RaceTextsMain.RaceOverWinLoseText.Object.ActiveInTree, Race.WinnerDetermined));
        ExpectEnd(player, coins, "Draw", 0);
        other.Kill();
    }

    [Fact]
    public void Without_a_way_to_the_rooms_a_bot_takes_the_persons_place()
    {
        using var line = new LossyLine(delayMilliseconds: 5, jitterMilliseconds: 0, loss: 0, seed: 1) { IsCut = true };
        using var server = new ServerProcess(m_Folder);
        using var other = SecondProcess.Start(nameof(Other_player), server.Address);
        Meet(server, line).WaitForCountdown();
        Assert.True(MultiplayerManager.CreateFakeOpponent);
        other.Kill();
    }

    [Fact]
    public void Whose_own_line_breaks_before_the_finish_has_lost_for_both()
    {
        using var server = new ServerProcess(m_Folder);
        using var line = new LossyLine(delayMilliseconds: 5, jitterMilliseconds: 0, loss: 0, seed: 1) { ServerPort = server.Address.Port };
        using var other = SecondProcess.Start(nameof(Other_player), server.Address);
        var player = Meet(server, line);
        var coins = player.CountCoins();
        player.WaitUntil(() => GameManager.RaceTime > SecondsOnTheRoad);
        line.IsCut = true;
        player.WaitUntil(() => GameManager.RaceTime > SecondsOnTheRoad + 2);
        // The game doesn't know who was first, and mustn't promise a victory.
        player.FramePassed = () => Assert.NotEqual(EnWinner.User, Race.MultiplayerWinner);
        CrossLine(player);
        var word = Localization.Localize("ID_YourLineBroke", GuiLocalize.CaseType.AllUpper);
        player.WaitUntil(() => IngameUI.Instance!.RaceTextsMain.RaceOverWinLoseText is { Object.ActiveInTree: true } text && text.Text == word);
        ExpectEnd(player, coins, "Opponent", -100);
        var theirs = SecondProcess.ReadReport<DuelReport>(other);
        Assert.Equal("User", theirs.Winner);
        Assert.InRange(theirs.Booked, 180, 240);
        other.Kill();
    }

    /// <summary>The second process, which the tests above start.</summary>
    [Fact(Explicit = true)]
    public void Other_player()
    {
        var player = new DuelPlayer(SecondProcess.Server, "the second one's secret", Speed);
        player.Meet();
        SecondProcess.Report(Drive(player, wins: false));
        player.RaceAgain();
        SecondProcess.Report(Drive(player, wins: true));
    }

    private static DuelPlayer Meet(ServerProcess server, LossyLine? line = null)
    {
        var player = new DuelPlayer(server.Address, "the first one's secret", Speed, line?.Port);
        player.Meet();
        return player;
    }

    private static void ExpectEnd(DuelPlayer player, int coinsBefore, string winner, int stake)
    {
        player.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
        Assert.Equal(winner, $"{Race.MultiplayerWinner}");
        var earned = player.CountCoins() - coinsBefore;
        Assert.Equal(Race.SessionTotalMoney, earned);
        // The driven distance earns a little too.
        Assert.InRange(earned - stake, 0, 60);
    }

    private static DuelReport Drive(DuelPlayer player, bool wins)
    {
        player.WaitForCountdown();
        var (road, coins) = (DescribeRoad(), player.CountCoins());
        player.WaitUntil(() => GameManager.RaceTime > SecondsOnTheRoad / 2);
        var opponentsWay = Race.OpponentCar!.Object.Position.Z - GameManager.StartPosition;
        player.WaitUntil(() => GameManager.RaceTime > SecondsOnTheRoad);
        if (wins) CrossLine(player);
        player.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
        return new DuelReport(
            road, $"{Race.MultiplayerWinner}", Race.SessionTotalMoney, Race.SessionTotalMoneyOpponent, player.CountCoins() - coins, opponentsWay);
    }

    private static void CrossLine(DuelPlayer player)
    {
        Race.UserCar!.Position = new Vector3(0, 0, Race.FinishLine!.Position.Z - 10);
        player.WaitUntil(() => Race.UserFinishedRace);
    }

    /// <summary>Everything that both have to agree on: length, weather, first stage and the places of all cars.</summary>
    private static string DescribeRoad()
    {
        var cars = Scene.Current.Roots.SelectMany(root => root.GetAllBelow<CarAI>())
            .Select(car => FormattableString.Invariant($"{car.TypeId}/{car.CurrentLaneIndex}/{car.Position.Z:0}"));
        return FormattableString.Invariant($"{Race.FinishLine!.Position.Z} {Race.Weather} {Race.Stages[0].Object.Name} {string.Join(' ', cars)}");
    }
}
