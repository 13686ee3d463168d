using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class BoardTests : IDisposable
{
    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_player_always_finds_the_own_row_among_rivals()
    {
        var player = m_Services.LogIn();
        Assert.Equal(0, OwnRow(player, "score")["Value"]!.GetValue<int>());

        player.Ask("updateScore", player.Race(score: 2500, distance: 9000, overtakes: 100, player.Start(seconds: 200)));

        var row = OwnRow(player, "score");
        Assert.Equal(2500, row["Value"]!.GetValue<int>());
        Assert.True(row["Profile"]!["Statistics"]!["xp"]!.GetValue<int>() > 50);
        var page = player.Ask("getLeaderboard", new JsonObject
        {
            ["Statistic"] = "score", ["Start"] = row["Position"]!.GetValue<int>() - 1, ["Count"] = 3,
        })["Leaderboard"]!.AsArray();
        Assert.Equal(player.Id, page[1]!["PlayerId"]!.GetValue<string>());
        Assert.True(page[0]!["Value"]!.GetValue<int>() >= 2500 && page[2]!["Value"]!.GetValue<int>() <= 2500);
        Assert.NotEmpty(page[0]!["DisplayName"]!.GetValue<string>());
    }

    [Fact]
    public void A_weekly_board_starts_anew_on_Monday()
    {
        var player = m_Services.LogIn();
        var match = player.Start(seconds: 60, new JsonObject { ["Bet"] = true });
        match["opponentScore"] = 0;
        player.Ask("updateScore", player.Race(score: 10, distance: 2000, overtakes: 1, match));
        Assert.Equal(1, OwnRow(player, "multiWinCountWeekly")["Value"]!.GetValue<int>());
        var board = new JsonObject { ["Statistic"] = "multiWinCountWeekly", ["Count"] = 1 };
        Assert.Equal(new DateTime(2027, 1, 18), player.Ask("getLeaderboard", board)["NextReset"]!.GetValue<DateTime>());

        m_Services.Clock.Pass(TimeSpan.FromDays(5));

        Assert.Equal(0, OwnRow(player, "multiWinCountWeekly")["Value"]!.GetValue<int>());
    }

    [Fact]
    public void Boards_and_gifts_go_on_when_a_clock_that_was_ahead_is_put_right()
    {
        var (player, friend) = (m_Services.LogIn(), m_Services.LogIn());
        m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{player.Id}', '{friend.Id}', 0)");
        foreach (var days in (int[])[6, -6])
        {
            m_Services.Clock.Pass(TimeSpan.FromDays(days));
            var board = new JsonObject { ["Statistic"] = "winningsWeekly", ["Count"] = 10 };
            Assert.Equal(10, player.Ask("getLeaderboard", board)["Leaderboard"]!.AsArray().Count);
            m_Services.Clock.Pass(TimeSpan.FromDays(1));
            Assert.True(player.Send("sendGiftToFriend", new JsonObject { ["friendId"] = friend.Id }).Succeeded);
        }
    }

    [Fact]
    public void A_newcomer_races_a_bot_in_a_car_of_the_same_tier()
    {
        var player = m_Services.LogIn();
        var bot = player.Ask("getOpponentData", new JsonObject { ["MyVehicle"] = "Prius", ["ForceB"] = false });
        Assert.Equal((1, "LandingPlayer"), (bot["PlayerType"]!.GetValue<int>(), bot["BType"]!.GetValue<string>()));
        Assert.Contains(bot["VehicleId"]!.GetValue<string>(), new[] { "Prius", "G6", "Packrat", "Skitter" });
        Assert.True(bot["PlayerLeaderboardEntry"]!["Profile"]!["Statistics"]!["xp"]!.GetValue<int>() < 5000, "another beginner");
        var profile = player.Ask("getProfile", new JsonObject { ["playerId"] = bot["PlayerLeaderboardEntry"]!["PlayerId"]!.GetValue<string>() });
        Assert.Contains(bot["VehicleId"]!.GetValue<string>(), profile["Vehicles"]!.AsArray().Select(car => car!.GetValue<string>()));

        // With somebody else's game running, the two look for each other first.
        player.Ask("takeMessages");
        Assert.Equal(1, player.Ask("getOpponentData", new JsonObject { ["ForceB"] = false })["PlayerType"]!.GetValue<int>());
        m_Services.LogIn().Ask("takeMessages");
        Assert.Equal(0, player.Ask("getOpponentData", new JsonObject { ["ForceB"] = false })["PlayerType"]!.GetValue<int>());
    }

    [Fact]
    public void An_evening_of_duels_brings_a_new_bot_each_time()
    {
        var player = m_Services.LogIn();
        var met = new HashSet<string>();
        while (met.Count < 10)
        {
            var bot = player.Ask("getOpponentData", new JsonObject { ["ForceB"] = true })["PlayerLeaderboardEntry"]!["PlayerId"]!.GetValue<string>();
            Assert.True(met.Add(bot), $"{bot} again after {met.Count} races");
            var race = new JsonObject { ["opponentScore"] = 40, ["opponentId"] = bot };
            player.Ask("updateScore", player.Race(score: 50, distance: 2000, overtakes: 0, race));
        }
    }

    [Fact]
    public void Others_see_the_country_of_the_players_machine_unless_the_player_hides_it()
    {
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret, "IS");
        Assert.Equal(352, Country());
        Assert.Equal("IS", player.Login["Info"]!["ReadOnlyData"]!["COUNTRY"]!["Value"]!.GetValue<string>());

        player.Ask("updateShowFlag", new JsonObject { ["showFlag"] = 0 });
        player = m_Services.LogIn(secret, "FR");
        Assert.True(Country() < 0);
        Assert.Equal(250, player.Ask("updateShowFlag", new JsonObject { ["showFlag"] = 1 })["countryUN"]!.GetValue<int>());
        Assert.Equal(250, Country());

        int Country() => OwnRow(player, "score")["Profile"]!["Statistics"]!["country"]!.GetValue<int>();
    }

    [Fact]
    public void A_profile_shows_cars_their_worth_and_no_purse()
    {
        var (ada, ben) = (m_Services.LogIn(), m_Services.LogIn());
        var wish = new JsonObject { ["playerId"] = ada.Id, ["withGarageWorth"] = true };
        var profile = ben.Ask("getProfile", wish.DeepClone().AsObject());
        Assert.Equal(ada.Cars, profile["Vehicles"]!.AsArray().Select(car => (string)car!));
        Assert.Null(profile["Gold"]);
        Assert.Equal(ada.Coins, (int?)ben.Ask("getProfileWithGold", wish.DeepClone().AsObject())["Gold"]);

        var rival = (string)ben.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 })["Leaderboard"]![0]!["PlayerId"]!;
        var best = ben.Ask("getProfile", new JsonObject { ["playerId"] = rival, ["withGarageWorth"] = true });
        Assert.True((int)best["GarageWorth"]! > 1000 && (int)best["EquippedExpressions"]!["EquippedHelmet"]! >= 0);
        Assert.Contains(best["Achievements"]!.AsArray(), achievement => (int)achievement!["Level"]! > 0);
        Assert.All(best["Matches"]!.AsArray(), match => Assert.NotEmpty((string)match!["OpponentName"]!));
    }

    [Fact]
    public void All_that_is_told_of_a_made_up_driver_is_one_story()
    {
        var player = m_Services.LogIn();
        for (var day = 0; day < 3; day++, m_Services.Clock.Pass(TimeSpan.FromDays(1)))
        {
            foreach (var start in new[] { 0, 60, 120, 180, 230 })
            {
                var rival = player.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Start"] = start, ["Count"] = 1 })["Leaderboard"]![0]!;
                var known = rival["Profile"]!["Statistics"]!;
                var profile = player.Ask("getProfile", new JsonObject { ["playerId"] = rival["PlayerId"]!.DeepClone() });
                var matches = profile["Matches"]!.AsArray().Select(match => (int)match!["Win"]! > 0).Reverse().ToList();
                var (races, wins, lost) = ((int)known["multiplayerRaceCount"]!, (int?)known["multiplayerWinCount"] ?? 0, matches.Count(won => !won));
                Assert.Equal(matches.TakeWhile(won => won).Count(), (int)known["winStreak"]!);
                Assert.True(wins >= matches.Count - lost && races - wins >= lost, $"{races} duels, {wins} won, of the last {matches.Count} {lost} lost");
                Assert.Equal(((int[])[1, 10, 50, 200, 500]).Count(needed => wins >= needed), StarsFor("TotalWinMission"));
                Assert.Equal(((int[])[2, 4, 7, 11, 16]).Count(needed => profile["Vehicles"]!.AsArray().Count >= needed), StarsFor("OwnCarMission"));

                int StarsFor(string kind) =>
                    (int)profile["Achievements"]!.AsArray().Single(achievement => (string)achievement!["MissionType"]! == kind)!["Level"]!;
            }
        }
    }

    [Fact]
    public void Every_rank_is_right_however_scores_change()
    {
        var player = m_Services.LogIn();
        OwnRow(player, "winnings");
        var chance = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var value = (long)Math.Pow(10, chance.NextDouble() * 7) - 1;
            m_Services.Run($"""
                INSERT INTO accounts (id, name, created) VALUES ('C{i % 200}', 'C', 0) ON CONFLICT DO NOTHING;
                INSERT INTO statistics (account, name, value) VALUES ('C{i % 200}', 'winnings', {value})
                    ON CONFLICT DO UPDATE SET value = excluded.value
                """);
        }

        m_Services.Run("DELETE FROM statistics WHERE account < 'C15'");
        var ranks = new List<(long, string)>();
        for (var rows = Rows(0); rows.Count > 0; rows = Rows(ranks.Count)) ranks.AddRange(rows);
        Assert.Equal(m_Services.Count("statistics WHERE name = 'winnings'"), ranks.Count);
        Assert.Equal(ranks.OrderByDescending(row => row.Item1).ThenBy(row => row.Item2, StringComparer.Ordinal), ranks);
        for (var i = 0; i < ranks.Count; i += 7)
        {
            var around = player.Ask("getLeaderboardAroundPlayer", new JsonObject
            {
                ["Statistic"] = "winnings", ["Count"] = 1, ["PlayerId"] = ranks[i].Item2,
            });
            Assert.Equal((i, ranks[i].Item2),
                ((int)around["Leaderboard"]![0]!["Position"]!, (string)around["Leaderboard"]![0]!["PlayerId"]!));
        }

        List<(long, string)> Rows(int start) =>
            [.. player.Ask("getLeaderboard",
                new JsonObject { ["Statistic"] = "winnings", ["Start"] = start, ["Count"] = 70 })["Leaderboard"]!.AsArray()
                .Select(row => ((long)row!["Value"]!, (string)row["PlayerId"]!))];
    }

    private static JsonNode OwnRow(TestPlayer player, string statistic) =>
        player.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = statistic, ["Count"] = 50 })["Leaderboard"]!.AsArray()
            .Single(row => row!["PlayerId"]!.GetValue<string>() == player.Id)!;
}
