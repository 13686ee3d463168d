using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>Races of two people for a stake of 100 coins; a win brings 180, a draw 50.</summary>
public sealed class DuelTests : IDisposable
{
    private readonly TestServices m_Services = new();
    private readonly TestPlayer m_First;
    private readonly TestPlayer m_Second;

    public DuelTests() => (m_First, m_Second) = (m_Services.LogIn(), m_Services.LogIn());

    public void Dispose() => m_Services.Dispose();

    /// <summary>
    /// What the rooms report (a letter for the player, a time in seconds for a finish), what both players report, and what they
    /// get.
    /// </summary>
    [Theory]
    [InlineData("A 60, B 61", 1, -1, 180, -100)]
    [InlineData("A 60, B 60", 0, 0, 50, 50)]
    [InlineData("A 60, B 61", 1, 1, 180, -100)]
    [InlineData("A 61, B 60", 1, 1, -100, 180)]
    [InlineData("A 2, B 60", 1, 1, -100, 180)]
    [InlineData("A 60, B leaves", 1, null, 180, -100)]
    [InlineData("A 60, A leaves, B 61", 1, 1, 180, -100)]
    [InlineData("A 2, A leaves", 1, 1, -100, 180)]
    [InlineData("A leaves", null, 1, -100, 180)]
    [InlineData("A 60, B 61", 1, null, 180, 0)]
    [InlineData("both fall silent", 1, 1, 50, 50)]
    public void A_race_has_one_outcome_for_both(string seen, int? firstSays, int? secondSays, int first, int second)
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        foreach (var note in seen.Split(", "))
        {
            var values = new JsonObject { ["DuelId"] = duel.DeepClone(), ["Player"] = note[0] == 'A' ? m_First.Id : m_Second.Id };
            if (int.TryParse(note[1..], out var seconds)) (values["End"], values["Milliseconds"]) = ("Finished", seconds * 1000);
            else values["End"] = note[0] == 'b' ? "Cancelled" : "Left";
            Assert.True(m_Services.Note("endDuel", values).Succeeded);
        }

        var firstResult = Result(m_First, mine, firstSays);
        var secondResult = Result(m_Second, theirs, secondSays);
        Send(m_First, firstResult);
        Send(m_Second, secondResult);
        // The player who waited for the other result asks again.
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_First, firstResult);
        Send(m_Second, secondResult);
        Assert.Equal((500 + first, 500 + second), (m_First.Coins, m_Second.Coins));
    }

    /// <summary>Both agree, but one report comes so late that the other player is told the outcome before.</summary>
    [Theory]
    [InlineData(60_100, 60_000, 180, -100)]
    [InlineData(65_000, 60_000, -100, 180)]
    public void A_late_report_changes_nothing_that_the_opponent_was_told(int firstTime, int secondTime, int first, int second)
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        NoteFinish(duel, m_Second, secondTime);
        NoteFinish(duel, m_First, firstTime);
        var won = Result(m_First, mine, 1);
        Send(m_First, won);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_First, won);
        Send(m_Second, Result(m_Second, theirs, -1));
        Assert.Equal((500 + first, 500 + second), (m_First.Coins, m_Second.Coins));
    }

    [Fact]
    public void Who_reports_a_victory_and_leaves_before_the_winner_reports_has_lost()
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        NoteFinish(duel, m_First, 60_000);
        NoteFinish(duel, m_Second, 60_100);
        Send(m_Second, Result(m_Second, theirs, 1));
        m_Second.Ask("resolveLastBet");
        Send(m_First, Result(m_First, mine, 1));
        Assert.Equal((680, 400), (m_First.Coins, m_Second.Coins));
    }

    [Fact]
    public void No_later_race_is_taken_for_a_duel_that_was_won()
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(6));
        Send(m_Second, Result(m_Second, theirs, -1));
        Send(m_First, Result(m_First, mine, 1));
        var starts = Enumerable.Range(0, 15).Select(_ => m_First.Start(seconds: 0)["startTime"]!.GetValue<int>()).ToList();
        Assert.DoesNotContain(mine["startTime"]!.GetValue<int>(), starts);
        Assert.Distinct(starts);
    }

    [Fact]
    public void A_repeated_answer_names_the_same_start_though_another_device_has_started_meanwhile()
    {
        var race = new JsonObject { ["RequestId"] = "lost on its way" };
        var start = m_First.Start(seconds: 1, race)["startTime"]!.GetValue<int>();
        m_First.Ask("startRace");
        Assert.Equal(start, m_First.Start(seconds: 0, race)["startTime"]!.GetValue<int>());
    }

    /// <param name="opponentReturns">Whether the opponent reports the end, too.</param>
    /// <param name="opponentBoasts">Whether the opponent has reported a victory on the road, in case that the server stops.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_server_that_stops_during_a_race_costs_nobody_the_stake(bool opponentReturns, bool opponentBoasts)
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        if (opponentBoasts) Send(m_Second, Result(m_Second, theirs, 1));
        m_Services.Restart();
        var lost = Result(m_First, mine, -1);
        Send(m_First, lost);
        if (opponentReturns) Send(m_Second, Result(m_Second, theirs, -1));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_First, lost);
        m_Second.Ask("resolveLastBet");
        // A draw is worth a little.
        Assert.Equal((550, opponentReturns ? 550 : 500), (m_First.Coins, m_Second.Coins));
    }

    [Fact]
    public void A_duel_that_the_disk_has_lost_keeps_nobody_out()
    {
        var mine = Announce(m_First, m_Second);
        BeginDuel();
        m_Services.Restart(_ => m_Services.Run("UPDATE duels SET value = replace(value, 'Times', char(0, 0, 0, 0, 0))"));
        m_First.Ask("startRace");
        Send(m_First, Result(m_First, mine, -1));
        Assert.Equal(500, m_First.Coins);
    }

    /// <summary>The player's own countdown may end a little later than that of the rooms, but only by a limited time.</summary>
    [Theory]
    [InlineData(false, 0, false, false)]
    [InlineData(true, 4, false, false)]
    [InlineData(true, 6, false, true)]
    [InlineData(true, 6, true, false)]
    [InlineData(true, 11, true, true)]
    public void Who_leaves_before_the_start_sets_the_race_aside_for_both(bool bothWereReady, int secondsLater, bool saysBefore, bool hadBegun)
    {
        Announce(m_First, m_Second);
        var theirs = Announce(m_Second, m_First);
        var duel = bothWereReady ? JsonNode.Parse(BeginDuel())!["DuelId"] : null;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(secondsLater));
        m_First.Ask("resolveLastBet", new JsonObject { ["IsBeforeStart"] = saysBefore });
        // The rooms report later that the player has left.
        if (duel != null) m_Services.Note("endDuel", new JsonObject { ["DuelId"] = duel.DeepClone(), ["Player"] = m_First.Id, ["End"] = "Left" });
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_Second, Result(m_Second, theirs, 1, distance: 0));
        Assert.Equal(hadBegun ? (400, 680, 19) : (500, 500, 20), (m_First.Coins, m_Second.Coins, m_Second.Ask("loadFuel")["Fuel"]!.GetValue<int>()));
    }

    [Theory]
    [InlineData("endDuel")]
    [InlineData("resolveLastBet")]
    [InlineData("startRace")]
    public void Running_away_is_a_defeat_in_both_lists_and_counts_once(string firstNoticed)
    {
        m_Services.Run($"INSERT INTO statistics (account, name, value) VALUES ('{m_First.Id}', 'winStreak', 4)");
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        if (firstNoticed != "endDuel") m_First.Ask(firstNoticed);
        m_Services.Note("endDuel", new JsonObject { ["DuelId"] = duel.DeepClone(), ["Player"] = m_First.Id, ["End"] = "Left" });
        Send(m_Second, Result(m_Second, theirs, 1));
        // A game that lost its connection still reports its result.
        Send(m_First, Result(m_First, mine, -1));

        Assert.Equal((m_Second.Id, -1), MatchOf(m_First));
        Assert.Equal((m_First.Id, 1), MatchOf(m_Second));
        Assert.Equal((0L, 1L), (Statistic("winStreak"), Statistic("multiplayerRaceCount")));
        Assert.InRange(Statistic("elo"), 9000, 9999);

        static (string, int) MatchOf(TestPlayer player)
        {
            var match = Assert.Single(player.Ask("getProfile")["Matches"]!.AsArray())!;
            return (match["Opponent"]!.GetValue<string>(), match["Win"]!.GetValue<int>());
        }

    }

    [Theory]
    [InlineData("Left")]
    [InlineData("Finished")]
    public void Who_deletes_the_account_during_a_duel_has_lost_and_leaves_no_records(string end)
    {
        Announce(m_First, m_Second);
        var theirs = Announce(m_Second, m_First);
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(60));
        m_First.Ask("deletePlayer");
        foreach (var (player, how) in new[] { (m_First, end), (m_Second, "Finished") })
        {
            var note = new JsonObject { ["DuelId"] = duel.DeepClone(), ["Player"] = player.Id, ["End"] = how, ["Milliseconds"] = 55_000 };
            Assert.True(m_Services.Note("endDuel", note).Succeeded);
        }

        var result = Result(m_Second, theirs, 1);
        Send(m_Second, result);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_Second, result);
        Assert.Equal(680, m_Second.Coins);
        foreach (var table in (string[])["statistics", "documents", "balances", "ledger"])
            Assert.Equal(0L, m_Services.Run($"SELECT count(*) FROM {table} WHERE account = '{m_First.Id}'"));
    }

    [Fact]
    public void Racing_on_another_device_meanwhile_loses_no_duel()
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        m_First.Ask("startRace");
        m_Services.Clock.Pass(TimeSpan.FromSeconds(50));
        var lost = Result(m_Second, theirs, -1);
        Send(m_Second, lost);
        Send(m_First, Result(m_First, mine, 1));
        Send(m_Second, lost);
        Assert.Equal((680, 400), (m_First.Coins, m_Second.Coins));
    }

    [Fact]
    public void A_race_that_begins_on_another_device_while_a_duel_loads_takes_nothing_from_it()
    {
        const string secret = "the secret of the family";
        var (racing, other) = (m_Services.LogIn(secret), m_Services.LogIn(secret));
        racing.Ask("takeMessages");
        var (mine, theirs) = (Announce(racing, m_Second), Announce(m_Second, racing));
        other.Ask("startRace");
        m_Services.Note("beginDuel", new JsonObject { ["First"] = racing.Id, ["Second"] = m_Second.Id });
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        var lost = Result(m_Second, theirs, -1);
        Send(m_Second, lost);
        Send(racing, Result(racing, mine, 1));
        Send(m_Second, lost);
        Assert.Equal((680, 400), (racing.Coins, m_Second.Coins));
    }

    /// <summary>A game that is told to settle the stake first would give the duel up.</summary>
    [Fact]
    public void A_car_can_be_bought_on_another_device_during_a_duel_with_what_isnt_at_stake()
    {
        m_Services.Run($"INSERT INTO statistics (account, name, value) VALUES ('{m_First.Id}', 'xp', 5000)");
        m_Services.Run($"UPDATE balances SET amount = 5050 WHERE account = '{m_First.Id}' AND currency = 'CO'");
        Announce(m_First, m_Second);
        Announce(m_Second, m_First);
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        var car = new JsonObject { ["itemId"] = "G6", ["storeId"] = "", ["virtualCurrency"] = "CO", ["price"] = 5000 };
        Assert.Equal("InsufficientFunds", m_First.RefusalOf("buyItem", car.DeepClone().AsObject()));
        m_Services.Run($"UPDATE balances SET amount = 5100 WHERE account = '{m_First.Id}' AND currency = 'CO'");
        m_First.Ask("buyItem", car);
        Assert.Contains("G6", m_First.Cars);
    }

    [Fact]
    public void A_defeat_counts_once_also_when_the_losers_game_tells_it_late_or_never()
    {
        m_Services.Run($"INSERT INTO statistics (account, name, value) VALUES ('{m_First.Id}', 'winStreak', 4)");
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!;
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        NoteFinish(duel, m_Second, 60_000);
        var won = Result(m_Second, theirs, 1);
        Send(m_Second, won);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_Second, won);
        Assert.Equal((0L, 1L), (Statistic("winStreak"), Statistic("multiplayerRaceCount")));
        Send(m_First, Result(m_First, mine, -1));
        Assert.Equal((1L, 400), (Statistic("multiplayerRaceCount"), m_First.Coins));
    }

    /// <summary>Otherwise a second account that always gives up could be used to earn money.</summary>
    [Fact]
    public void A_win_takes_the_time_of_the_whole_way_even_if_nobody_drives_it()
    {
        m_First.Ask("updateScore", m_First.Race(score: 2_000_000_000, distance: 0, overtakes: 0));
        var coins = m_First.Coins;
        // It counts as a draw, which is refused too since the race was too short.
        Assert.Equal((0, coins), (WinBySurrender(seconds: 20), m_First.Coins));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal((1, coins + 180), (WinBySurrender(seconds: 5), m_First.Coins));
        Assert.Equal(0, WinBySurrender(seconds: 5));

        int WinBySurrender(int seconds)
        {
            var mine = Announce(m_First, m_Second);
            Announce(m_Second, m_First);
            var duel = JsonNode.Parse(BeginDuel())!["DuelId"]!.DeepClone();
            m_Services.Clock.Pass(TimeSpan.FromSeconds(seconds));
            m_Services.Note("endDuel", new JsonObject { ["DuelId"] = duel, ["Player"] = m_Second.Id, ["End"] = "Left" });
            return m_First.Ask("updateScore", Result(m_First, mine, 1, distance: 1))["Win"]!.GetValue<int>();
        }
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_stake_moves_only_where_both_have_placed_the_same(bool bets, int room)
    {
        m_Services.Run($"INSERT INTO documents (account, name, value) VALUES ('{m_Second.Id}', 'ROOM_PROGRESS', '{{\"MaxTrophyReached\": 1000}}')");
        var mine = Announce(m_First, m_Second);
        var theirs = m_Second.Start(seconds: 0, new JsonObject { ["Bet"] = bets, ["RoomId"] = room });
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        Send(m_First, Result(m_First, mine, -1));
        Send(m_Second, Result(m_Second, theirs, 1));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(13));
        Send(m_First, Result(m_First, mine, -1));
        Assert.Equal((500, 500), (m_First.Coins, m_Second.Coins));
    }

    /// <summary>
    /// The message about a start may get lost and be repeated during the countdown. If it were accepted later, a player could
    /// wait to see who wins.
    /// </summary>
    [Theory]
    [InlineData(4, 180, -100)]
    [InlineData(30, 0, 0)]
    public void A_start_that_is_heard_of_late_belongs_to_its_race(int seconds, int first, int second)
    {
        // An earlier race was left without a result.
        m_First.Ask("startRace");
        m_Services.Clock.Pass(TimeSpan.FromSeconds(90));
        var theirs = Announce(m_Second, m_First);
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(seconds));
        var mine = Announce(m_First, m_Second);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        var lost = Result(m_Second, theirs, -1);
        Send(m_Second, lost);
        var won = m_First.Ask("updateScore", Result(m_First, mine, 1));
        Send(m_Second, lost);
        Assert.Equal((500 + first, 500 + second, 1), (m_First.Coins, m_Second.Coins, won["Win"]!.GetValue<int>()));
    }

    [Fact]
    public void What_is_at_stake_cant_be_spent()
    {
        Announce(m_First, m_Second);
        m_Services.Run($"UPDATE balances SET amount = 120 WHERE account = '{m_First.Id}' AND currency = 'CO'");
        var paint = new JsonObject { ["vehicle"] = "Prius", ["color"] = "rust" };
        Assert.Equal("InsufficientFunds", m_First.RefusalOf("paintVehicle3", paint));
        m_First.Ask("resolveLastBet");
        m_First.Ask("paintVehicle3", paint);
    }

    [Fact]
    public void Both_learn_what_the_other_earned()
    {
        // An empty tank halves the experience, also on the other's screen.
        var now = m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();
        var tank = new JsonObject { ["Fuel"] = 0, ["FuelCapacity"] = 20, ["FuelTime"] = now };
        m_Services.Run($"INSERT INTO documents (account, name, value) VALUES ('{m_Second.Id}', 'FUEL', '{tank.ToJsonString()}')");
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        var lost = Result(m_Second, theirs, -1, distance: 900)!;
        (lost["overtakes"], lost["RequestId"]) = (5, "first try");
        Assert.False(m_Second.Ask("updateScore", lost)["BetResolved"]!.GetValue<bool>());
        var won = m_First.Ask("updateScore", Result(m_First, mine, 1));
        lost = m_Second.Ask("updateScore", lost);
        Assert.Equal((180, -100, 40), (Number(won, "PlayerBaseCoins"), Number(won, "OpponentBaseCoins"), Number(won, "OpponentExtraCoins")));
        Assert.Equal((-100, 40, 180), (Number(lost, "PlayerBaseCoins"), Number(lost, "PlayerExtraCoins"), Number(lost, "OpponentBaseCoins")));
        Assert.Equal((Number(won, "Xp"), Number(won, "XpOpponent")), (Number(lost, "XpOpponent"), Number(lost, "Xp")));

        static int Number(JsonObject reply, string name) => reply[name]!.GetValue<int>();
    }

    [Fact]
    public void A_profile_remembers_only_opponents_who_were_there_and_no_name_of_one_who_has_gone()
    {
        var (mine, theirs) = (Announce(m_First, m_Second), Announce(m_Second, m_First));
        m_Second.Ask("updateDisplayName", new JsonObject { ["DisplayName"] = "Second" });
        BeginDuel();
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        Send(m_First, Result(m_First, mine, 1));
        Send(m_Second, Result(m_Second, theirs, -1));
        Send(m_First, Result(m_First, mine, 1));
        var invented = m_First.Start(seconds: 60);
        invented["opponentId"] = m_Services.LogIn().Id;
        Send(m_First, Result(m_First, invented, 1));
        Assert.Equal("Second", (string?)Match()["OpponentName"]);

        m_Second.Ask("deletePlayer");
        Assert.Null(Match()["OpponentName"]);

        JsonNode Match() => Assert.Single(m_First.Ask("getProfile")["Matches"]!.AsArray())!;
    }

    [Fact]
    public void A_win_against_a_bot_takes_the_time_that_the_way_does()
    {
        Assert.Equal(680, CoinsAfterWin(seconds: 60, distance: 2000));
        Assert.Equal(730, CoinsAfterWin(seconds: 60, distance: 900));
        Assert.Equal(780, CoinsAfterWin(seconds: 20, distance: 2000));

        int CoinsAfterWin(int seconds, int distance)
        {
            var race = m_First.Start(seconds, new JsonObject { ["Bet"] = true, ["RoomId"] = 0 });
            Send(m_First, Result(m_First, race, 1, distance));
            return m_First.Coins;
        }
    }

    /// <summary>No room sees such a race. Once its game has ended, the stake is lost.</summary>
    [Theory]
    [InlineData(10, "Bought", 680)]
    [InlineData(20, "LastBetIsNotResolved", 400)]
    public void A_race_against_a_bot_goes_on_while_another_device_buys_a_car_and_drives(int secondsSinceNews, string info, int coins)
    {
        const string secret = "the secret of the family";
        var (racing, other) = (m_Services.LogIn(secret), m_Services.LogIn(secret));
        m_Services.Run($"INSERT INTO statistics (account, name, value) VALUES ('{racing.Id}', 'xp', 5000)");
        m_Services.Run($"UPDATE balances SET amount = 5500 WHERE account = '{racing.Id}' AND currency = 'CO'");
        var race = racing.Start(seconds: 50, new JsonObject { ["Bet"] = true, ["RoomId"] = 0 });
        racing.Ask("takeMessages");
        m_Services.Clock.Pass(TimeSpan.FromSeconds(secondsSinceNews));

        var car = new JsonObject { ["itemId"] = "G6", ["storeId"] = "", ["virtualCurrency"] = "CO", ["price"] = 5000 };
        Assert.Equal(info, (string?)other.Ask("buyItem", car.DeepClone().AsObject())["Info"]);
        other.Ask("startRace");
        if (info != "Bought") other.Ask("buyItem", car);
        Send(racing, Result(racing, race, 1));
        Assert.Equal(coins, racing.Coins);
    }

    /// <summary>Also without a stake, and if the services never received the race's start.</summary>
    [Theory]
    [InlineData(60, 2000, 1)]
    [InlineData(20, 2000, 0)]
    [InlineData(60, 900, 0)]
    [InlineData(0, 2000, 0)]
    public void A_win_is_not_just_believed(int seconds, int distance, int win)
    {
        m_Services.Clock.Pass(TimeSpan.FromMinutes(5));
        var start = seconds == 0 ? new JsonObject { ["startTime"] = 0 } : m_First.Start(seconds);
        Assert.Equal(win, m_First.Ask("updateScore", Result(m_First, start, 1, distance))["Win"]!.GetValue<int>());
    }

    [Fact]
    public void Players_of_about_the_same_skill_meet_and_the_others_after_a_while()
    {
        m_Services.Run($"INSERT INTO statistics (account, name, value) VALUES ('{m_Second.Id}', 'elo', 14000)");
        var third = m_Services.LogIn();
        m_First.Ask("takeMessages");
        Assert.Null(Ask(m_First, "BetRoom0")["TicketId"]);
        third.Ask("takeMessages");
        var (first, second, other) = (Search(m_First, "BetRoom0"), Search(m_Second, "BetRoom0"), Search(third, "BetRoom1"));
        Assert.Null(MatchOf(m_First, first));
        Assert.Null(MatchOf(m_Second, second));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(3));
        var match = MatchOf(m_First, first);
        Assert.NotNull(match);
        Assert.Equal(match, MatchOf(m_Second, second));
        Assert.Null(MatchOf(third, other));

        Assert.Equal("UnknownTicket", third.RefusalOf("getMatchmakingTicket", new JsonObject { ["TicketId"] = first }));
        third.Ask("cancelMatchmakingTickets");
        Assert.Equal("UnknownTicket", third.RefusalOf("getMatchmakingTicket", new JsonObject { ["TicketId"] = other }));

        static JsonObject Ask(TestPlayer player, string room) => player.Ask(
            "createMatchmakingTicket", new JsonObject { ["Room"] = room, ["CompatVersion"] = "v200", ["RoomVersion"] = RoomVersion.Current });

        static string Search(TestPlayer player, string room) => Ask(player, room)["TicketId"]!.GetValue<string>();

        static string? MatchOf(TestPlayer player, string ticket) =>
            player.Ask("getMatchmakingTicket", new JsonObject { ["TicketId"] = ticket })["MatchId"]?.GetValue<string>();
    }

    /// <param name="version">Null for a game from before there was any.</param>
    [Theory]
    [InlineData(null, false)]
    [InlineData(RoomVersion.Current, true)]
    [InlineData(RoomVersion.Current + 1, false)]
    public void A_game_that_cant_speak_with_the_rooms_is_sent_to_none_and_matched_with_nobody(int? version, bool fits)
    {
        m_Second.Ask("takeMessages");
        var (pass, ticket) = (Ask("getRealtimeToken"), Ask("createMatchmakingTicket"));
        Assert.Equal((fits, fits), ((int)pass["Port"]! > 0, ticket["TicketId"] != null));
        Assert.Equal((RoomVersion.Current, RoomVersion.Current), ((int)pass["RoomVersion"]!, (int)ticket["RoomVersion"]!));

        JsonObject Ask(string function)
        {
            var wish = new JsonObject { ["Room"] = "BetRoom0", ["CompatVersion"] = "v200" };
            if (version != null) wish["RoomVersion"] = version;
            return m_First.Ask(function, wish);
        }
    }

    [Fact]
    public void A_token_opens_one_room_and_only_to_its_player()
    {
        var token = m_First.Ask("getRealtimeToken")["Token"]!.GetValue<string>();
        Assert.Equal("UnknownFunction", m_First.RefusalOf("takeRoomToken", Pass(m_First.Id)));
        bool[] opens = [Opens(m_Second), Opens(m_First), Opens(m_First)];
        Assert.Equal([false, true, false], opens);

        bool Opens(TestPlayer player) => m_Services.Note("takeRoomToken", Pass(player.Id)).Succeeded;

        JsonObject Pass(string player) => new() { ["PlayerId"] = player, ["Token"] = token };
    }

    /// <summary>A statistic of the first player.</summary>
    private long Statistic(string name) => (long)m_Services.Run($"SELECT value FROM statistics WHERE account = '{m_First.Id}' AND name = '{name}'")!;

    private string BeginDuel() =>
        m_Services.Note("beginDuel", new JsonObject { ["First"] = m_First.Id, ["Second"] = m_Second.Id }).Json;

    private void NoteFinish(JsonNode duel, TestPlayer player, int milliseconds) => m_Services.Note("endDuel", new JsonObject
    {
        ["DuelId"] = duel.DeepClone(), ["Player"] = player.Id, ["End"] = "Finished", ["Milliseconds"] = milliseconds,
    });

    private static JsonObject Announce(TestPlayer player, TestPlayer opponent) =>
        player.Start(seconds: 0, new JsonObject { ["Bet"] = true, ["RoomId"] = 0, ["OpponentId"] = opponent.Id });

    private static JsonObject? Result(TestPlayer player, JsonObject start, int? win, int distance = 2000)
    {
        if (win == null) return null;
        (start["win"], start["opponentScore"], start["RequestId"]) = (win, 10, Guid.NewGuid().ToString());
        return player.Race(score: 10, distance, overtakes: 0, start);
    }

    private static void Send(TestPlayer player, JsonObject? result)
    {
        if (result != null) player.Ask("updateScore", result);
    }
}
