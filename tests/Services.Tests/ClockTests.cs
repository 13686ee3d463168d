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
        m_Services.Run($"UPDATE balances SET amount = 1000 WHERE account = '{player.Id}' AND currency = 'DI'");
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
        Assert.InRange(player.Ask("loadFuel")["LimitlessExpireTime"]!.GetValue<long>() - Now, 6 * 3600, 25 * 3600);
        Assert.InRange(player.Ask("getInbox")["RFREQUESTS"]![0]!["Date"]!.GetValue<long>(), Now - 60, Now);
        Assert.Single(player.OpenReceipts());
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

    /// <summary>How long the day's missions have been there.</summary>
    private long SecondsSinceTurn(TestPlayer player) =>
        Now - player.Ask("getClientMissionData2")["AcquiredTimes"]!["DAILY_MISSIONS_ACQUIRED_TIME"]!.GetValue<long>();
}
