using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>A clock that was ahead and is put right, as when two systems on one machine disagree about the time.</summary>
public sealed class ClockTests : IDisposable
{
    private const string Secret = "the secret of the device";

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Theory]
    [InlineData(3 / 60.0)]
    [InlineData(2)]
    [InlineData(10_000)]
    public void Nobody_waits_for_the_wrong_time_or_loses_what_was_bought(double hoursAhead)
    {
        var player = m_Services.LogIn(Secret, "DE");
        GiveDiamonds(player);
        var turn = SecondsSinceTurn(player);
        player.Ask("buyFuel", new JsonObject { ["buyType"] = "timed" });

        m_Services.Clock.Pass(TimeSpan.FromHours(hoursAhead));
        player = m_Services.LogIn(Secret, "DE");
        SecondsSinceTurn(player);
        player.Pay("com.corvane.duneshift.pack1");
        var other = m_Services.LogIn();
        other.Ask("sendFriendRequest", new JsonObject { ["destination"] = player.Id });
        player.Ask("buyFuel", new JsonObject { ["buyType"] = "timed" });

        m_Services.Clock.Pass(-TimeSpan.FromHours(hoursAhead));
        player = m_Services.LogIn(Secret, "DE");
        Assert.Equal(turn, SecondsSinceTurn(player));
        Assert.InRange(SecondsWithoutFuel(player), 6 * 3600, 72 * 3600);
        Assert.InRange(player.Ask("getInbox")["RFREQUESTS"]![0]!["Date"]!.GetValue<long>(), Now - 60, Now);
        Assert.Single(player.OpenReceipts());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(60)]
    public void Bought_time_stays_whole_after_a_passing_mistake(int hours)
    {
        var player = m_Services.LogIn(Secret);
        GiveDiamonds(player);
        for (var i = 0; i < 12; i++) player.Ask("buyFuel", new JsonObject { ["buyType"] = "timed" });
        var left = SecondsWithoutFuel(player);
        m_Services.Clock.Pass(TimeSpan.FromHours(hours));
        m_Services.LogIn();
        m_Services.Clock.Pass(-TimeSpan.FromHours(hours));
        Assert.Equal((72 * 3600, 72 * 3600), (left, SecondsWithoutFuel(m_Services.LogIn(Secret))));
    }

    /// <summary>A machine with an empty battery starts in a year long past, and knows the time once the network is there.</summary>
    [Fact]
    public void Nobody_loses_anything_to_a_clock_that_begins_anew()
    {
        var player = m_Services.LogIn(Secret);
        var winner = m_Services.LogIn();
        Win(winner);
        GiveDiamonds(player);
        player.Ask("buyFuel", new JsonObject { ["buyType"] = "timed" });
        var (left, turn) = (SecondsWithoutFuel(player), SecondsSinceTurn(player));
        var wrong = m_Services.Clock.GetUtcNow() - new DateTimeOffset(2009, 1, 1, 0, 0, 0, TimeSpan.Zero);

        m_Services.Clock.Pass(-wrong);
        Win(winner);
        m_Services.Clock.Pass(wrong);

        player = m_Services.LogIn(Secret);
        Assert.Equal((left - 60, turn + 60), (SecondsWithoutFuel(player), SecondsSinceTurn(player)));
        var row = winner.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = "multiWinCountWeekly", ["Count"] = 1 })["Leaderboard"]![0]!;
        Assert.Equal(2, row["Value"]!.GetValue<int>());

        static void Win(TestPlayer player)
        {
            var match = player.Start(seconds: 60, new JsonObject { ["Bet"] = true });
            match["opponentScore"] = 0;
            player.Ask("updateScore", player.Race(score: 10, distance: 2000, overtakes: 1, match));
        }
    }

    /// <summary>Machines often get the right time from the network some seconds after their start.</summary>
    [Theory]
    [InlineData(-70)]
    [InlineData(-7200)]
    public void A_race_counts_during_which_the_clock_was_put_right(int correction)
    {
        var player = m_Services.LogIn();
        var race = player.Race(score: 900, distance: 3000, overtakes: 20, player.Start(60));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(correction));
        player.Ask("updateScore", race);
        var row = player.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 })["Leaderboard"]![0]!;
        Assert.Equal(900, row["Value"]!.GetValue<int>());

        race = player.Race(score: 0, distance: 2000, overtakes: 9, player.Start(60));
        race["kind"] = "Duel";
        m_Services.Clock.Pass(TimeSpan.FromSeconds(correction));
        Assert.Equal(1, player.Ask("updateScore", race)["Win"]!.GetValue<int>());
    }

    private long Now => m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();

    private void GiveDiamonds(TestPlayer player) =>
        m_Services.Run($"UPDATE balances SET amount = 1000 WHERE account = '{player.Id}' AND currency = 'DI'");

    private long SecondsWithoutFuel(TestPlayer player) => player.Ask("loadFuel")["LimitlessExpireTime"]!.GetValue<long>() - Now;

    /// <summary>How long the day's missions have been there.</summary>
    private long SecondsSinceTurn(TestPlayer player) =>
        Now - player.Ask("getClientMissionData2")["AcquiredTimes"]!["DAILY_MISSIONS_ACQUIRED_TIME"]!.GetValue<long>();
}
