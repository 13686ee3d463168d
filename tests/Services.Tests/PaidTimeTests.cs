/*
 * Sends race results, clips and prize claims for a fresh player and compares coins, experience,
 * challenge levels and board scores with what the passed time allows. The tests control that time
 * through the shared clock: directly, or through Start, which lets a race's seconds pass, and
 * WatchFor, which adds six. A result without a start moves no clock, so a row of them draws on
 * time saved earlier. PayFor gives the full pay that honest results must reach, while Forged asks
 * for far more than any limit.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>
/// Limits of payments by time: manipulated results earn no more than a certain amount per hour, and honest players are paid in
/// full.
/// </summary>
public sealed class PaidTimeTests : IDisposable
{
    /// <summary>
    /// The upper bounds are parts of this: 27,000 coins for ten minutes, 648,000 for four hours.
    /// </summary>
    private const int CoinsPerHour = 162_000;
    private const int FirstCoins = 500;
    /// <summary>
    /// What a new account can earn before any time has passed, a little less than half an hour's
    /// worth at the hourly limit.
    /// </summary>
    private const int CoinsAtStart = 80_000;

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_forged_result_brings_what_the_saved_time_brings_and_then_nothing()
    {
        var player = m_Services.LogIn();
        player.Ask("updateScore", Forged(player));
        Assert.Equal(FirstCoins + CoinsAtStart, player.Coins);

        var (coins, xp) = (player.Coins, Xp(player));
        // The clock stands still here, so the first result has used up everything and neither
        // coins nor experience may rise.
        for (var i = 0; i < 50; i++) player.Ask("updateScore", Forged(player));
        Assert.Equal((coins, xp), (player.Coins, Xp(player)));

        m_Services.Clock.Pass(TimeSpan.FromDays(6));
        player.Ask("updateScore", Forged(player));
        // Six days have passed, but at most four hours of them may be paid: saved time has an
        // upper limit.
        Assert.InRange(player.Coins - coins, 1, 4 * CoinsPerHour);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(60)]
    public void Nobody_earns_faster_by_sending_more_results(int secondsBetween)
    {
        var player = m_Services.LogIn();
        // Uses up what a new account may earn at once, so that the rest comes from the ten minutes
        // below.
        player.Ask("updateScore", Forged(player));
        var (coins, forRaces) = (player.Coins, 0);
        // Each round takes six seconds more than the pause, because WatchFor lets a clip play. A
        // pause of 5 gives 54 rounds of 11 seconds, a pause of 60 gives 9 rounds of 66.
        for (var second = secondsBetween + 6; second <= 600; second += secondsBetween + 6)
        {
            m_Services.Clock.Pass(TimeSpan.FromSeconds(secondsBetween));
            var pay = player.Ask("updateScore", player.Race(score: 2000, distance: 500, overtakes: 20))["BalanceChange"]!.GetValue<int>();
            // Send and not Ask, because the services may refuse the reward and the test should go
            // on; the sums at the end decide.
            player.Send("watchedRewardedAd", player.WatchFor("RaceMultiplier", 4 * pay));
            forRaces += pay;
        }

        Assert.InRange(forRaces, 1, CoinsPerHour / 6);
        // Videos make the most of it when they multiply half of what time allows by five.
        Assert.InRange(player.Coins - coins, 1, CoinsPerHour / 6 * 5 / 2);
    }

    [Theory]
    [InlineData(8, 300, 121)]
    [InlineData(8, 600, 110)]
    [InlineData(2, 37, 54)]
    public void Hours_at_the_wheel_are_paid_in_full(int hours, int raceSeconds, int pointsPerSecond)
    {
        const int BetweenRaces = 8;
        var player = m_Services.LogIn();
        for (var second = 0; second < hours * 3600; second += raceSeconds + BetweenRaces)
        {
            var (points, metres) = (raceSeconds * pointsPerSecond, raceSeconds * 45);
            // Start lets the race's seconds pass before the result is sent. The closest case to
            // the limit is 37 seconds at 54 points: 1,998 coins every 45 seconds are 159,840 an
            // hour, just below 162,000.
            var race = player.Race(points, metres, overtakes: raceSeconds, player.Start(raceSeconds));
            Assert.Equal(PayFor(points), player.Ask("updateScore", race)["BalanceChange"]!.GetValue<int>());
            m_Services.Clock.Pass(TimeSpan.FromSeconds(BetweenRaces));
        }
    }

    [Fact]
    public void An_evening_without_a_connection_is_paid_in_full()
    {
        var player = m_Services.LogIn();
        m_Services.Clock.Pass(TimeSpan.FromHours(4));
        for (var i = 0; i < 48; i++)
        {
            // These races name no start and move no clock, so the four hours before have to cover
            // all of them: 48 times 9,200 coins are 441,600, below the 648,000 that four hours
            // allow.
            var race = player.Race(score: 30_000, distance: 13_500, overtakes: 270);
            Assert.Equal(PayFor(30_000), player.Ask("updateScore", race)["BalanceChange"]!.GetValue<int>());
        }
    }

    [Fact]
    public void An_evening_before_there_was_an_account_is_paid_in_full()
    {
        var player = m_Services.LogIn();
        // Two hours in the first car.
        for (var i = 0; i < 45; i++)
        {
            // No time passes after the login, so the starting allowance has to cover these: 45
            // times 1,300 coins are 58,500 of 80,000.
            var race = player.Race(score: 1300, distance: 5000, overtakes: 20);
            Assert.Equal(PayFor(1300), player.Ask("updateScore", race)["BalanceChange"]!.GetValue<int>());
        }
    }

    [Fact]
    public void Prizes_that_come_faster_than_anybody_races_wait()
    {
        var player = m_Services.LogIn();
        for (var i = 0; i < 50; i++) player.Ask("updateScore", Forged(player));
        var levels = new JsonObject { ["Claim"] = 1 };
        // The request is cloned because Send writes a RequestId into the object it gets. Without
        // the clone, the claim after three minutes would carry the id of the refused one.
        Assert.Equal("TooEarly", player.RefusalOf("claimLevel2", levels.DeepClone().AsObject()));
        m_Services.Clock.Pass(TimeSpan.FromMinutes(3));
        Assert.Equal(1, player.Ask("claimLevel2", levels)["Claimed"]!.GetValue<int>());
    }

    [Fact]
    public void Who_multiplies_every_race_of_a_first_day_is_paid_in_full_and_for_new_levels_too()
    {
        var player = m_Services.LogIn();
        for (var i = 0; i < 30; i++)
        {
            // Each round takes 166 seconds with its clip and brings 2,800 coins for the race and
            // 11,200 for the clip, which has to fit the allowance for videos.
            player.Ask("updateScore", player.Race(score: 4000, distance: 6400, overtakes: 40, player.Start(seconds: 160)));
            var coins = player.Coins;
            Assert.Equal(coins + 4 * PayFor(4000), player.Watch("RaceMultiplier", 4 * PayFor(4000))["CO"]!.GetValue<int>());
            // Ask fails the test if the claim is refused, so the prizes may not be held back as
            // too early here.
            player.Ask("claimLevel2", new JsonObject { ["Claim"] = 1 });
        }
    }

    [Fact]
    public void A_start_brings_one_result_and_the_board_counts_what_fits_the_time_since()
    {
        var player = m_Services.LogIn();
        m_Services.Clock.Pass(TimeSpan.FromHours(4));
        // The four hours before don't count for this race, as it names its start: 20 seconds bring
        // 4,000 of the 42,000 points to the board, or 200 a second.
        var race = player.Race(score: 42_000, distance: 9000, overtakes: 100, player.Start(seconds: 20));
        player.Ask("updateScore", race);
        Assert.Equal(4000, BestOnBoard(player));

        // Ask has put an id into the object. With it, the result would be a repetition of the same
        // request; without it, a new request tries to use the start a second time and is refused.
        race.Remove("RequestId");
        Assert.Equal("NoSuchRace", player.RefusalOf("updateScore", race));
        // A result without a start is accepted, but doesn't raise the best score, however much
        // time has been saved.
        player.Ask("updateScore", player.Race(score: 42_000, distance: 9000, overtakes: 100));
        Assert.Equal(4000, BestOnBoard(player));
    }

    [Fact]
    public void Races_that_start_in_the_same_second_have_taken_no_time()
    {
        var player = m_Services.LogIn();
        // Both starts get the same second. The result may count for one second at most, which is
        // 200 points.
        player.Start(seconds: 0);
        player.Ask("updateScore", player.Race(score: 42_000, distance: 9000, overtakes: 100, player.Start(seconds: 0)));
        Assert.InRange(BestOnBoard(player), 0, 200);
    }

    [Fact]
    public void A_late_result_leaves_the_next_races_bet_alone()
    {
        var player = m_Services.LogIn();
        var stake = new JsonObject { ["Bet"] = true, ["RoomId"] = 0 };
        // Cloned, since both starts would otherwise share the RequestId that Send adds, and the
        // second would pass for a repetition of the first.
        var first = player.Start(seconds: 60, stake.DeepClone().AsObject());
        var second = player.Start(seconds: 60, stake);
        // The first stake was lost when the second race began.
        Assert.Equal(FirstCoins - 100, player.Coins);

        (first["opponentScore"], second["opponentScore"]) = (0, 0);
        player.Ask("updateScore", player.Race(score: 50, distance: 2000, overtakes: 0, first));
        Assert.Equal(FirstCoins - 100, player.Coins);
        // A stake isn't taken at the start: two starts have cost 100, for the abandoned race
        // alone. The win adds 180, so 500 - 100 + 180 = 580, and the points themselves bring
        // nothing.
        player.Ask("updateScore", player.Race(score: 50, distance: 2000, overtakes: 0, second));
        Assert.Equal(FirstCoins + 80, player.Coins);
    }

    [Theory]
    [InlineData(795, 1)]
    [InlineData(600, 0)]
    public void A_challenge_is_won_where_its_goal_is(int metres, int expectedLevel)
    {
        var player = m_Services.LogIn();
        // Both cases have the same four overtakes, so the distance decides: the first goal lies
        // above 600 metres and no further than 795.
        var race = player.Race(score: 10, metres, overtakes: 4, new JsonObject { ["spMode"] = 1 });
        Assert.Equal(expectedLevel, player.Ask("updateScore", race)["ChallengeMode"]!["Level"]!.GetValue<int>());
    }

    [Fact]
    public void A_level_that_names_no_finish_line_ends_where_the_game_draws_one()
    {
        var player = m_Services.LogIn();
        Assert.Equal(3, Climb(player, metres: 2000, overtakes: 20, times: 3));
        // The fourth level asks for distance: 20 overtakes within one metre leave the player at
        // level 3, while 1,000 metres without any overtaking win it.
        Assert.Equal(3, Climb(player, metres: 1, overtakes: 20));
        Assert.Equal(4, Climb(player, metres: 1000, overtakes: 0));
    }

    [Fact]
    public void The_whole_ladder_counts_when_it_is_won_in_one_sitting()
    {
        var player = m_Services.LogIn();
        var level = 0;
        for (var i = 0; i < 40; i++)
        {
            // The way at 130 km/h, with a break of 15 seconds.
            m_Services.Clock.Pass(TimeSpan.FromSeconds(76));
            level = Climb(player, metres: 2200, overtakes: 45);
            // Before round i the player should have i levels, so a level that is still no higher
            // means the first race missed the goal. The second try drives further with fewer
            // overtakes and gets no extra time.
            if (level <= i) level = Climb(player, metres: 6000, overtakes: 20);
        }

        Assert.Equal(40, level);
    }

    [Fact]
    public void A_clock_that_was_ahead_holds_nothing_back_once_it_is_right()
    {
        var player = m_Services.LogIn();
        m_Services.Clock.Pass(TimeSpan.FromDays(3));
        player.Ask("claimLandingDailyReward");
        // These starts, the claim and the forged result leave times in the account that lie in the
        // future once the clock is set back.
        for (var i = 0; i < 12; i++) player.Start(seconds: 1);
        player.Ask("updateScore", Forged(player));

        m_Services.Clock.Pass(TimeSpan.FromDays(-3));
        // A request at the right time, before another day passes. That day still ends two days
        // before the times stored above, yet pay, board and daily reward must work as usual.
        player.Ask("getUserInventory");
        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        var race = player.Race(score: 20_000, distance: 9000, overtakes: 100, player.Start(seconds: 200));
        Assert.Equal(PayFor(20_000), player.Ask("updateScore", race)["BalanceChange"]!.GetValue<int>());
        Assert.Equal(20_000, BestOnBoard(player));
        Assert.Equal(1, player.Ask("claimLandingDailyReward")["Claimed"]!.GetValue<int>());
    }

    /// <summary>Wins a number of challenges and returns the reached level.</summary>
    private static int Climb(TestPlayer player, int metres, int overtakes, int times = 1)
    {
        var level = 0;
        for (var i = 0; i < times; i++)
        {
            var race = player.Race(score: 10, metres, overtakes, new JsonObject { ["spMode"] = 1 });
            level = player.Ask("updateScore", race)["ChallengeMode"]!["Level"]!.GetValue<int>();
        }

        return level;
    }

    /// <summary>
    /// Close to the largest int, 2,147,483,647, so adding two of these values in an int would
    /// overflow. It names no start.
    /// </summary>
    private static JsonObject Forged(TestPlayer player) => player.Race(score: 2_000_000_000, distance: 2_000_000_000, overtakes: 2_000_000_000);

    /// <summary>By the designers' table.</summary>
    private static int PayFor(int points) =>
        (int)(Math.Min(points, 2000) + 0.4 * Math.Clamp(points - 2000, 0, 8000) + 0.2 * Math.Max(0, points - 10_000));

    private static int BestOnBoard(TestPlayer player) => OwnRow(player)["Value"]!.GetValue<int>();

    private static int Xp(TestPlayer player) => OwnRow(player)["Profile"]!["Statistics"]!["xp"]!.GetValue<int>();

    /// <summary>
    /// A single row around the player is the player's own, so the first one is enough.
    /// </summary>
    private static JsonNode OwnRow(TestPlayer player) =>
        player.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 })["Leaderboard"]![0]!;
}
