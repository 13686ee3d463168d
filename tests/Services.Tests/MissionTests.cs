using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class MissionTests : IDisposable
{
    private const string Daily = "DAILY_MISSIONS";

    /// <summary>Claim all others of the day, or on four days of the week.</summary>
    private const int WholeDay = 10;

    /// <summary>Overtake forty cars.</summary>
    private const int Overtakes = 11;

    /// <summary>Finish four endless races.</summary>
    private const int Races = 12;

    /// <summary>Win a duel, as the two below: without a crash, and with the gears shifted by hand.</summary>
    private const int Wins = 10;

    private const int CleanWins = 11;
    private const int ManualWins = 13;

    private const int AllTestDrives = 17;

    /// <summary>Win two duels in a row.</summary>
    private const int Streak = 12;

    private readonly TestServices m_Services = new();
    private readonly TestPlayer m_Player;

    public MissionTests()
    {
        m_Player = m_Services.LogIn();
        m_Player.Ask("getClientMissionData2");
    }

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Who_claims_everything_without_having_done_anything_is_paid_for_what_only_the_device_can_know()
    {
        m_Services.Clock.Pass(TimeSpan.FromHours(1));
        var paid = new List<string>();
        foreach (var mission in Missions())
        {
            var (group, id) = (mission["MissionGroup"]!.GetValue<string>(), mission["Id"]!.GetValue<int>());
            Save(group, id, 1);
            if (Claim(group, id).Succeeded) paid.Add(mission["MissionType"]!.GetValue<string>());
        }

        Assert.Equal(["ChangeSteeringModeMission", "CompleteFirstDriveMission"], paid.Order());
    }

    [Fact]
    public void A_level_is_paid_once_however_often_it_is_claimed_and_a_moment_after_its_day()
    {
        m_Services.Clock.Pass(TimeSpan.FromHours(1));
        m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 20_000, overtakes: 39));
        Save(Daily, Overtakes, 1);
        Assert.Equal(400, Claim(Daily, Overtakes).Status);
        m_Player.Ask("updateScore", m_Player.Race(score: 10, distance: 400, overtakes: 1));

        var coins = m_Player.Coins;
        m_Services.Clock.Pass(TimeSpan.FromHours(15) + TimeSpan.FromSeconds(5));
        m_Player.Ask("getClientMissionData2");
        var request = Guid.NewGuid().ToString();
        Assert.True(Claim(Daily, Overtakes, request).Succeeded);
        Assert.True(Claim(Daily, Overtakes, request).Succeeded);
        Assert.False(Claim(Daily, Overtakes).Succeeded);
        // Another device may still show the level.
        var again = new JsonObject { ["Id"] = Overtakes, ["MissionGroup"] = Daily, ["Level"] = 0 };
        Assert.Equal("MissionOver", m_Player.RefusalOf("completeMission", again));
        Assert.Equal(coins + 300, m_Player.Coins);
    }

    [Theory]
    [InlineData(0, 16)]
    [InlineData(-5, 21)]
    [InlineData(9, 7)]
    [InlineData(16, 24)]
    public void The_next_missions_come_at_night_by_the_players_own_clock(int hoursAhead, int hoursLeft)
    {
        var player = m_Services.LogIn("a player who lives abroad");
        player.Ask("getWelcomeData", new JsonObject { ["utcDiffSeconds"] = hoursAhead * 3600 });
        for (var day = 0; day < 2; day++)
        {
            var times = player.Ask("getClientMissionData2")["AcquiredTimes"]!;
            var left = (long)times["DAILY_MISSIONS_ACQUIRED_TIME"]! + 24 * 3600 - m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();
            Assert.Equal(hoursLeft * 3600, left);
            m_Services.Clock.Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void Who_returns_at_the_end_of_a_week_has_days_for_its_missions()
    {
        m_Services.Clock.Pass(TimeSpan.FromDays(13));
        var begun = (long)m_Services.LogIn().Ask("getClientMissionData2")["AcquiredTimes"]!["WEEKLY_MISSIONS_ACQUIRED_TIME"]!;
        Assert.Equal(8 * 3600, m_Services.Clock.GetUtcNow().ToUnixTimeSeconds() - begun);
    }

    /// <summary>The game offers a reward from this score on.</summary>
    [Theory]
    [InlineData(247, false)]
    [InlineData(248, true)]
    public void A_level_is_done_with_its_last_hundredth(int overtakes, bool isPaid)
    {
        m_Services.Clock.Pass(TimeSpan.FromHours(1));
        m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 60_000, overtakes));
        Save("WEEKLY_MISSIONS", Overtakes, 1);
        Assert.Equal(isPaid, Claim("WEEKLY_MISSIONS", Overtakes).Succeeded);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void What_was_done_can_still_be_claimed_on_the_next_day(int days, bool isPaid)
    {
        m_Services.Clock.Pass(TimeSpan.FromHours(1));
        m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 20_000, overtakes: 40));
        Save(Daily, Overtakes, 1);
        for (var day = 0; day < days; day++)
        {
            m_Services.Clock.Pass(TimeSpan.FromDays(1));
            Missions();
        }

        var old = Missions().Where(mission => (string)mission["MissionGroup"]! == Daily && (int)mission["Id"]! < 20).Select(mission => (int)mission["Id"]!);
        Assert.Equal(isPaid ? [Overtakes] : [], old);
        Assert.Equal(isPaid, Claim(Daily, Overtakes).Succeeded);
        Assert.Contains("MissionOver", Claim(Daily, Overtakes).Json);
    }

    [Fact]
    public void A_mission_that_begins_again_finishes_its_day_no_second_time()
    {
        Finish(Overtakes, 12, 13);
        m_Player.Watch("MissionRestart", Overtakes);
        m_Player.Ask("restartMissionWithRewardedAd", new JsonObject { ["Id"] = Overtakes, ["MissionGroup"] = Daily });
        Finish(Overtakes);
        Assert.Equal(1L, m_Services.Run("SELECT value FROM statistics WHERE name = 'DaysFinished'"));
    }

    [Fact]
    public void The_last_claim_of_a_day_finishes_it_also_on_devices_that_never_heard_of_it()
    {
        Finish(Overtakes, 12);
        Assert.Equal(0, ProgressOf(Daily, WholeDay));
        Finish(13);
        Assert.Equal((1, 0.25), (ProgressOf(Daily, WholeDay), ProgressOf("WEEKLY_MISSIONS", WholeDay)));
        Assert.True(Claim(Daily, WholeDay).Succeeded);
    }

    /// <summary>The missions' answer may get lost at the login, or that to a race as the game closes.</summary>
    [Fact]
    public void What_no_device_has_counted_is_there_with_the_next_look_also_on_the_next_day()
    {
        m_Services.Clock.Pass(TimeSpan.FromHours(1));
        foreach (var _ in Enumerable.Range(0, 3)) m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 3000, overtakes: 8));
        Assert.Equal((0.75, 0.6), (ProgressOf(Daily, Races), ProgressOf(Daily, Overtakes)));
        m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 3000, overtakes: 8));
        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        Assert.Equal(1, ProgressOf(Daily, Races));
        Assert.True(Claim(Daily, Races).Succeeded);
    }

    [Fact]
    public void A_claim_that_is_answered_late_tells_what_counts_since()
    {
        const string weekly = "WEEKLY_MISSIONS";
        for (var race = 0; race < 5; race++)
        {
            m_Services.Clock.Pass(TimeSpan.FromHours(1));
            m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 30_000, overtakes: 60));
        }

        Save(weekly, Overtakes, 1);
        Assert.True(Claim(weekly, Overtakes, "claim").Succeeded);
        m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 3000, overtakes: 8));
        var told = JsonNode.Parse(Claim(weekly, Overtakes, "claim").Json)!["UpdatedMissions"]![0]!;
        Assert.Equal(0.016, told["Progress"]!.GetValue<double>());

        for (var race = 0; race < 9; race++)
        {
            m_Services.Clock.Pass(TimeSpan.FromHours(1));
            m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 30_000, overtakes: 60));
        }

        told = JsonNode.Parse(Claim(weekly, Overtakes, "claim").Json)!["UpdatedMissions"]![0]!;
        Assert.Equal(1, told["Progress"]!.GetValue<double>());
        Assert.True(Claim(weekly, Overtakes).Succeeded);
    }

    [Fact]
    public void A_race_that_was_arranged_with_a_friend_is_none_for_the_other_missions()
    {
        m_Player.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 });
        m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{m_Player.Id}', 'R0001', 0)");
        var race = m_Player.Start(seconds: 120);
        (race["kind"], race["opponentScore"], race["opponentId"]) = ("FriendDuel", 0, "R0001");
        m_Player.Ask("updateScore", m_Player.Race(score: 10, distance: 3000, overtakes: 10, race));
        Assert.Equal((0, 0, 1), (ProgressOf(Daily, Overtakes), ProgressOf("WEEKLY_MISSIONS", 12), ProgressOf("ACHIEVEMENTS", 28)));
    }

    [Fact]
    public void Of_two_devices_the_higher_progress_wins_and_of_a_streak_the_newer()
    {
        Save(Daily, Overtakes, 0.5, changed: 100);
        Save(Daily, Overtakes, 0.3, changed: 200);
        Assert.Equal(0.5, ProgressOf(Daily, Overtakes));

        var now = m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();
        Save("ACHIEVEMENTS", Streak, 0.5, changed: now);
        Save("ACHIEVEMENTS", Streak, 0, changed: now - 60);
        Assert.Equal(0.5, ProgressOf("ACHIEVEMENTS", Streak));
        m_Services.Clock.Pass(TimeSpan.FromMinutes(1));
        Save("ACHIEVEMENTS", Streak, 0, changed: now + 60);
        Assert.Equal(0, ProgressOf("ACHIEVEMENTS", Streak));
    }

    [Theory]
    [InlineData("TakeoverMission", "HonkingMission")]
    [InlineData("NeededTakeover", "Needed")]
    public void Tables_with_a_mission_that_nobody_could_prove_are_refused(string word, string mistake)
    {
        var folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
        foreach (var table in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "catalogues")))
            File.WriteAllText(Path.Combine(folder, Path.GetFileName(table)), File.ReadAllText(table).Replace($"\"{word}\"", $"\"{mistake}\""));
        var fault = Assert.Throws<InvalidDataException>(() => new HostedServices(Path.Combine(folder, "services.db"), folder));
        Assert.Contains(mistake == "Needed" ? word : mistake, fault.Message);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Races_with_friends_neither_break_a_winning_streak_nor_belong_to_it()
    {
        m_Player.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 });
        m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{m_Player.Id}', 'R0001', 0)");
        Race("Duel", win: 1);
        // Calling a race against a stranger a race between friends doesn't hide the defeat.
        Race("FriendDuel", win: -1, opponent: "R0002");
        Race("Duel", win: 1);
        // The profile, which pays nothing, counts them like any other win.
        Assert.Equal((1, 2L), (Race("FriendDuel", win: 1), m_Services.Run(
            $"SELECT value FROM statistics WHERE name = 'winStreak' AND account = '{m_Player.Id}'")));
        Save("ACHIEVEMENTS", Streak, 1);
        Assert.Equal(400, Claim("ACHIEVEMENTS", Streak).Status);

        Race("LinkDuel", win: -1);
        Race("Duel", win: 1);
        Assert.True(Claim("ACHIEVEMENTS", Streak).Succeeded);

        int Race(string kind, int win, string opponent = "R0001")
        {
            var race = m_Player.Start(seconds: 120);
            (race["kind"], race["opponentScore"], race["win"], race["opponentId"]) = (kind, 0, win, opponent);
            return (int)m_Player.Ask("updateScore", m_Player.Race(score: 10, distance: 3000, overtakes: 1, race))["STATS"]!["WinStreak"]!;
        }
    }

    /// <summary>The results of the player's duels. A race that the player left counts as lost.</summary>
    [Theory]
    [InlineData("won, left, won", false)]
    [InlineData("won, won, left", true)]
    public void A_duel_that_was_left_breaks_a_winning_streak_but_none_that_was_complete(string duels, bool isPaid)
    {
        foreach (var duel in duels.Split(", "))
        {
            var race = m_Player.Start(seconds: 120, new JsonObject { ["Bet"] = true, ["RoomId"] = 0 });
            (race["kind"], race["opponentScore"]) = ("Duel", 0);
            if (duel == "won") m_Player.Ask("updateScore", m_Player.Race(score: 10, distance: 3000, overtakes: 1, race));
            else m_Player.Ask("resolveLastBet");
        }

        Save("ACHIEVEMENTS", Streak, 1);
        Assert.Equal(isPaid, Claim("ACHIEVEMENTS", Streak).Succeeded);
    }

    [Fact]
    public void Who_owns_every_car_is_asked_for_no_more_test_drives()
    {
        Assert.Equal([1, 3], LevelsOfTestDrives());
        foreach (var car in m_Player.Ask("getCatalogItems")["Catalog"]!.AsArray().Select(item => item!["ItemId"]!.GetValue<string>()))
            m_Services.Run($"INSERT INTO items (account, item, class, uses) VALUES ('{m_Player.Id}', '{car}', 'Car', NULL)");
        Assert.Equal([], LevelsOfTestDrives());
        // Those that were made are still paid.
        for (var drive = 0; drive < 2; drive++)
            m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 5_000, overtakes: 5, new JsonObject { ["td"] = 1 }));
        Assert.Equal([1, 3], LevelsOfTestDrives());
        Save("ACHIEVEMENTS", AllTestDrives, 1);
        Assert.True(Claim("ACHIEVEMENTS", AllTestDrives).Succeeded);
        Assert.Equal([1, 1], LevelsOfTestDrives());
    }

    [Fact]
    public void Won_challenges_count_among_no_won_duels()
    {
        for (var level = 0; level < 3; level++)
        {
            var race = m_Player.Start(seconds: 120);
            (race["kind"], race["crashCount"], race["mg"]) = ("Challenge", 0, 1);
            var answer = m_Player.Ask("updateScore", m_Player.Race(score: 100, distance: 3000, overtakes: 30, race));
            Assert.Equal((1, level + 1), ((int)answer["Win"]!, (int)answer["ChallengeMode"]!["Level"]!));
            var career = answer["STATS"]!;
            Assert.Equal((0, 0, 0), ((int)career["multiplayerWinCount"]!, (int)career["WinWithoutCrash"]!, (int)career["WinWithMGearCount"]!));
        }

        foreach (var mission in (int[])[Wins, CleanWins, Streak, ManualWins])
        {
            Save("ACHIEVEMENTS", mission, 1);
            Assert.Equal(400, Claim("ACHIEVEMENTS", mission).Status);
        }
    }

    /// <summary>Completes the daily missions, and claims some of them.</summary>
    private void Finish(params ReadOnlySpan<int> missions)
    {
        for (var race = 0; race < 5; race++)
        {
            m_Services.Clock.Pass(TimeSpan.FromMinutes(10));
            m_Player.Ask("updateScore", m_Player.Race(score: 300, distance: 9000, overtakes: 40));
        }

        foreach (var mission in missions)
        {
            Save(Daily, mission, 1);
            Assert.True(Claim(Daily, mission).Succeeded);
        }
    }

    private JsonObject[] Missions() =>
        [.. m_Player.Ask("getClientMissionData2")["ActiveMissionProgressions"]!.AsArray().Select(mission => mission!.AsObject())];

    private int[] LevelsOfTestDrives() =>
    [
        .. Missions().Where(mission => mission["MissionType"]!.GetValue<string>().Contains("TestDrive", StringComparison.Ordinal))
            .Select(mission => mission["Levels"]!.AsArray().Count).Order(),
    ];

    private double ProgressOf(string group, int id) => Missions()
        .First(mission => mission["MissionGroup"]!.GetValue<string>() == group && mission["Id"]!.GetValue<int>() == id)["Progress"]!.GetValue<double>();

    private void Save(string group, int id, double progress, long changed = 0) => m_Player.Ask("saveMissionProgressions", new JsonObject
    {
        ["Progressions"] = new JsonArray(
            new JsonObject { ["Id"] = id, ["MissionGroup"] = group, ["Level"] = 0, ["Progress"] = progress, ["Changed"] = changed }),
    });

    private ServiceReply Claim(string group, int id, string? request = null) => m_Player.Send("completeMission", new JsonObject
    {
        ["Id"] = id, ["MissionGroup"] = group, ["RequestId"] = request ?? Guid.NewGuid().ToString(),
    });
}
