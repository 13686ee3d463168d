/*
 * Checks the rules of the game's economy by playing through the services: a test logs a player in,
 * sends named functions with JSON arguments and compares coins, cars, fuel or the reason of a
 * refusal. The players, the clock and the stored data all hang on the one TestServices field, so a
 * restart or a jump in time affects every player of that test. Order matters within a test, since
 * most calls change the balance that later lines expect. One test sends nothing and only compares
 * the price tables, and two look into the database directly.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class EconomyTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test and each row of a theory, so every
    /// case has its own services and disposes of them at its end.
    /// </summary>
    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_secret_opens_the_same_account_also_after_a_restart()
    {
        var secret = Guid.NewGuid().ToString();
        var first = m_Services.LogIn(secret);
        Assert.True(first.Login["NewlyCreated"]!.GetValue<bool>());
        Assert.Equal(500, first.Coins);
        Assert.Equal(["Prius"], first.Cars);

        m_Services.Restart();

        // Read with the old session before anyone logs in again, which shows that sessions outlive
        // the restart as well as accounts do.
        Assert.Equal(500, first.Coins);
        var second = m_Services.LogIn(secret);
        Assert.False(second.Login["NewlyCreated"]!.GetValue<bool>());
        Assert.Equal(first.Id, second.Id);
        // A login gives a new session even when the account is an old one.
        Assert.NotEqual(first.Session, second.Session);
    }

    /// <summary>
    /// Compares two ways to the same car, by adverts and by coins, straight from the catalogues. It
    /// guards the balance of the tables, so a changed price or daily limit can make it fail without
    /// any change in code.
    /// </summary>
    [Fact]
    public void No_car_is_had_sooner_for_videos_than_at_the_wheel()
    {
        // What an average player earns in three quarters of an hour.
        const int coinsInDay = 20_000;
        var (cars, economy) = (Table("cars")["Cars"]!.AsArray(), Table("economy"));
        var videosInDay = (int)economy["RewardedAd"]!["MaxRewardedAdClaimsPerDay"]!;
        // A price of 0 adverts means that the car is not to be had this way, so it is left out.
        foreach (var car in cars.Where(car => (int)car!["CustomData"]!["PRICE_REWARDEDAD"]! > 0))
        {
            // The last video needs no waiting after it, hence the minus one. With 10 videos a day,
            // 20 videos take 19 / 10 = 1 day of waiting, so the car may cost up to 20,000 coins;
            // 21 take 2 days, so up to 40,000. A car that one day's videos can buy would have to
            // cost nothing.
            var daysOfWaiting = ((int)car!["CustomData"]!["PRICE_REWARDEDAD"]! - 1) / videosInDay;
            Assert.True((int)car["Prices"]!["CO"]! <= daysOfWaiting * coinsInDay, $"{car["Title"]}");
        }

        // The tables contain comments, which the parser refuses unless told to skip them.
        static JsonNode Table(string name) => JsonNode.Parse(
            File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", name + ".json")),
            documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip })!;
    }

    [Fact]
    public void A_race_and_a_purchase_take_effect_once_however_often_they_are_sent()
    {
        var player = m_Services.LogIn();
        var race = player.Race(score: 9000, distance: 9000, overtakes: 200);
        // A fixed id makes the second sending the same request rather than a new race.
        race["RequestId"] = "race";
        var paid = player.Ask("updateScore", race);
        // 2,000 points pay one coin each, 7,000 pay 0.4.
        Assert.Equal(4800, paid["BalanceChange"]!.GetValue<int>());
        // 500 to begin with and 4,800 for the race; the car for 5,000 then leaves 300.
        Assert.Equal(5300, player.Coins);

        var purchase = Purchase("G6", 5000);
        purchase["RequestId"] = "purchase";
        player.Ask("buyItem", purchase);
        // The restart comes before the repetition, so the ids of handled requests must be stored
        // and not just held in memory.
        m_Services.Restart();
        var again = player.Ask("updateScore", race);
        player.Ask("buyItem", purchase);

        // The repeated answer has the race's original payment, but the present balance.
        Assert.Equal((4800, 300), (again["BalanceChange"]!.GetValue<int>(), again["Balance"]!.GetValue<int>()));
        Assert.Equal(300, player.Coins);
        Assert.Equal(["Prius", "G6"], player.Cars);
        // An id belongs to the function it was first used with. Another function gets a refusal,
        // not the race's stored answer.
        Assert.Equal("RequestIdUsed", player.RefusalOf("startRace", new JsonObject { ["RequestId"] = "race" }));
    }

    /// <summary>
    /// Several rows break more than one rule, and so fix which reason is given. The player has 520
    /// coins, yet the Packrat for 11,000 is refused as locked and not for lack of funds, and a
    /// purchase by adverts is refused for the missing adverts.
    /// </summary>
    [Theory]
    [InlineData("buyItem", """{"itemId": "G6", "virtualCurrency": "CO", "price": 1}""", "WrongPrice")]
    [InlineData("buyItem", """{"itemId": "G6", "virtualCurrency": "CO", "price": -5000}""", "WrongPrice")]
    [InlineData("buyItem", """{"itemId": "G6", "virtualCurrency": "DI", "price": 0}""", "WrongPrice")]
    [InlineData("buyItem", """{"itemId": "G6", "virtualCurrency": "CO", "price": 5000}""", "InsufficientFunds")]
    [InlineData("buyItem", """{"itemId": "G6", "virtualCurrency": "CO", "price": 5000, "paymentType": 1}""", "AdvertsMissing")]
    [InlineData("buyItem", """{"itemId": "Packrat", "virtualCurrency": "CO", "price": 11000}""", "Locked")]
    [InlineData("buyItem", """{"itemId": "Prius", "virtualCurrency": "CO", "price": 0}""", "AlreadyOwned")]
    [InlineData("buyItem", """{"itemId": "G6", "price": "much"}""", "InvalidArguments")]
    [InlineData("setCurrency", """{"amount": 1000000, "currency": "CO"}""", "NotAllowed")]
    [InlineData("startRace", """{"Bet": true, "RoomId": -1}""", "UnknownRoom")]
    [InlineData("startRace", """{"Bet": true, "RoomId": 3}""", "Locked")]
    [InlineData("claimBetRoom", """{"RoomId": 0}""", "NotClaimable")]
    [InlineData("payMe", "{}", "UnknownFunction")]
    public void What_a_player_has_no_right_to_is_refused_and_changes_nothing(string function, string values, string reason)
    {
        var player = m_Services.LogIn();
        // Enough for level 2, with which the first car is sold.
        player.Ask("updateScore", player.Race(score: 20, distance: 9000, overtakes: 1));

        Assert.Equal(reason, player.RefusalOf(function, JsonNode.Parse(values)!.AsObject()));

        // 500 and the 20 points of the race, at one coin each; the refused call has moved nothing.
        Assert.Equal(520, player.Coins);
        Assert.Equal(["Prius"], player.Cars);
    }

    [Fact]
    public void Wins_count_towards_a_rooms_keys_from_the_first_race_on()
    {
        var player = m_Services.LogIn();
        // Written straight into the stored document, which spares the test 18 races.
        var rooms = new JsonObject { ["ROOMS"] = new JsonArray(new JsonObject { ["Trophy"] = 100, ["Wins"] = 18 }) };
        m_Services.Run($"INSERT INTO documents (account, name, value) VALUES ('{player.Id}', 'ROOM_PROGRESS', '{rooms.ToJsonString()}')");
        Assert.Equal(18, Claim().GetValue<int>());
        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        // The first claim took none of the 18 wins; this one, a day later, takes 15.
        Assert.Equal(3, Claim().GetValue<int>());

        // Reading the wins is itself a claim, so each call changes the room.
        JsonNode Claim() => player.Ask("claimBetRoom", new JsonObject { ["RoomId"] = 0 })["RoomProgress"]!["ROOMS"]![0]!["Wins"]!;
    }

    [Fact]
    public void Nobody_acts_with_a_session_that_is_not_theirs()
    {
        var (player, other) = (m_Services.LogIn(), m_Services.LogIn());

        // A race result is tied to the player who started it. Sent in another's session it is
        // refused, though that session is valid.
        Assert.Equal("InvalidTicket", other.RefusalOf("updateScore", player.Race(score: 100, distance: 2000, overtakes: 10)));
        Assert.Equal(401, m_Services.Call("", "getUserInventory", "{}").Status);
        // The account's id is no substitute for a session.
        Assert.Equal(401, m_Services.Call(player.Id, "getUserInventory", "{}").Status);
        // Unfinished text, an array, a null and an object that names one property twice: the
        // session is valid in all four cases, so the refusal is due to the body alone.
        foreach (var damaged in new[] { "{", "[]", "null", """{"RequestId": "1", "RequestId": "2"}""" })
            Assert.Equal(400, m_Services.Call(player.Session, "startRace", damaged).Status);
        Assert.Equal(500, player.Coins);
        Assert.Equal(500, other.Coins);
    }

    [Fact]
    public void A_session_ends_after_a_week()
    {
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret);
        player.Ask("startRace");
        m_Services.Clock.Pass(TimeSpan.FromDays(6));
        player.Ask("startRace");

        // Now 8 days since the login but only 2 since the last call: using a session does not
        // prolong it.
        m_Services.Clock.Pass(TimeSpan.FromDays(2));
        Assert.Equal(401, player.Send("startRace").Status);
        m_Services.LogIn(secret);
        // Only the new session is left, so the expired one has been removed by now.
        Assert.Equal(1, m_Services.Count("sessions"));
    }

    [Fact]
    public void A_deleted_account_leaves_nothing_behind_and_stays_closed()
    {
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret);
        // These calls give the account data in several tables, without which the search for
        // leftovers would prove little.
        player.Ask("startRace");
        player.Ask("generateFriendLink");
        player.Pay("com.corvane.duneshift.pack1");
        player.Ask("deletePlayer");
        // Check that the key is known; otherwise it would open a new account.
        var tables = (string)m_Services.Run("""
            SELECT group_concat(found.name) FROM sqlite_schema AS found JOIN pragma_table_info(found.name) AS field
            WHERE found.type = 'table' AND field.name = 'account' AND found.name <> 'logins'
            """)!;
        // The tables are found by their account column, so a new table with such a column is
        // checked without a change here. The logins are exempt because the secret must stay known.
        // If no table matched, there would be no text to split and the test would fail rather than
        // pass on nothing.
        Assert.All(tables.Split(','), table => Assert.Equal(0, m_Services.Count($"{table} WHERE account = '{player.Id}'")));

        Assert.Equal(401, player.Send("getUserInventory").Status);
        var reply = m_Services.Call("", "loginWithCustomId", new JsonObject { ["CustomId"] = secret }.ToJsonString());
        Assert.Equal(1322, JsonNode.Parse(reply.Json)!["Code"]!.GetValue<int>());
    }

    [Fact]
    public void A_race_that_was_left_costs_no_fuel_and_one_without_fuel_brings_half_the_experience()
    {
        var player = m_Services.LogIn();
        // The tank holds 20. This race is left when the next one starts and its unit comes back,
        // so the next start shows 19 and not 18.
        player.Start(seconds: 0);
        Assert.Equal(19, player.Ask("startRace")["FUEL"]!["Fuel"]!.GetValue<int>());

        // A late result still uses the unit of fuel.
        var late = player.Start(seconds: 0);
        player.Start(seconds: 0);
        player.Ask("updateScore", player.Race(score: 10, distance: 1000, overtakes: 0, late));
        // One unit for the late result and one for the race started after it, which is still open:
        // 20 - 2 = 18.
        Assert.Equal(18, player.Ask("loadFuel")["Fuel"]!.GetValue<int>());

        Assert.Equal(14, Xp());
        // At most 18 units are left, so 20 finished races are sure to empty the tank.
        for (var i = 0; i < 20; i++) player.Ask("updateScore", player.Race(score: 10, distance: 0, overtakes: 0, player.Start(seconds: 0)));
        Assert.Equal(7, Xp());

        // Everything but the fuel is the same in both calls, so 14 against 7 comes from the empty
        // tank alone.
        int Xp() => player.Ask("updateScore", player.Race(score: 10, distance: 1000, overtakes: 4, player.Start(seconds: 0)))["Xp"]!.GetValue<int>();
    }

    [Fact]
    public void Winning_a_challenge_pays_the_level_and_opens_the_next()
    {
        var player = m_Services.LogIn();
        var won = player.Race(score: 10, distance: 800, overtakes: 4, new JsonObject { ["spMode"] = 1 });
        var lost = player.Race(score: 10, distance: 800, overtakes: 4, new JsonObject { ["spMode"] = 1, ["win"] = 0 });

        // The lost race goes first and pays just its 10 points. Had it opened a level too, the
        // winner's answer below would be expected to show it.
        Assert.Equal(10, player.Ask("updateScore", lost)["BalanceChange"]!.GetValue<int>());
        var first = player.Ask("updateScore", won);

        Assert.Equal(1, first["ChallengeMode"]!["Level"]!.GetValue<int>());
        Assert.Equal(20, first["PlayerExtraCoins"]!.GetValue<int>());
        Assert.True(first["BalanceChange"]!.GetValue<int>() > 20, "the level's reward is in the balance");
    }

    /// <summary>Without a connection a player may win several, and the same ones on another device.</summary>
    [Fact]
    public void Each_challenge_counts_once_and_only_after_the_one_before_it()
    {
        var player = m_Services.LogIn();
        // Winning level 0 leads to 1, and winning it again changes nothing. Level 2 does not count
        // while 1 is unbeaten, so the answer stays 1 until level 1 is won and gives 2.
        Assert.Equal([1, 1, 1, 2], ((int[])[0, 0, 2, 1]).Select(Win));

        int Win(int level)
        {
            var race = player.Race(score: 10, distance: 3000, overtakes: 30, new JsonObject { ["kind"] = "Challenge", ["challengeLevel"] = level });
            return player.Ask("updateScore", race)["ChallengeMode"]!["Level"]!.GetValue<int>();
        }
    }

    [Fact]
    public void A_bet_is_settled_by_its_race_or_lost_when_the_player_leaves_it()
    {
        var player = m_Services.LogIn();
        var match = player.Start(seconds: 60, new JsonObject { ["Bet"] = true, ["RoomId"] = 0, ["OpponentId"] = "R0001" });
        // An open bet stops purchases. The answer arrives as an ordinary reply with an Info field,
        // not as a refusal, and comes before any complaint that 5,000 coins are not there.
        Assert.Equal("LastBetIsNotResolved", player.Ask("buyItem", Purchase("G6", 5000))["Info"]!.GetValue<string>());
        player.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 });
        (match["opponentScore"], match["opponentId"]) = (40, "R0001");
        var before = CareerOfRival();
        var won = player.Ask("updateScore", player.Race(score: 50, distance: 2000, overtakes: 0, match));
        Assert.Equal(680, won["Balance"]!.GetValue<int>());
        // The rival lost 40 to 50, so it gains a race and the experience named in the answer, but
        // no win.
        Assert.Equal((before.Races + 1, before.Wins, before.Xp + won["XpOpponent"]!.GetValue<int>()), CareerOfRival());
        Assert.Equal(20, won["RoomProgress"]!["ROOMS"]![0]!["Trophy"]!.GetValue<int>());

        player.Ask("startRace", new JsonObject { ["Bet"] = true, ["RoomId"] = 0 });
        // Left at once, the bet costs nothing. Six seconds into the race, the stake of 100 is
        // lost, and resolving again must not take it twice.
        Assert.Equal(680, player.Ask("resolveLastBet")["CO"]!.GetValue<int>());
        player.Start(seconds: 6, new JsonObject { ["Bet"] = true, ["RoomId"] = 0 });
        Assert.Equal(580, player.Ask("resolveLastBet")["CO"]!.GetValue<int>());
        Assert.Equal(580, player.Ask("resolveLastBet")["CO"]!.GetValue<int>());

        // Single also checks that the two abandoned bets are not listed as matches.
        var last = player.Ask("getProfile")["Matches"]!.AsArray().Single()!;
        Assert.Equal(("R0001", 1), (last["Opponent"]!.GetValue<string>(), last["Win"]!.GetValue<int>()));
        Assert.NotEmpty(last["OpponentName"]!.GetValue<string>());

        (int Races, int Wins, int Xp) CareerOfRival()
        {
            var known = player.Ask("getProfile", new JsonObject { ["playerId"] = "R0001" })["Statistics"]!.AsArray();
            return (Of("multiplayerRaceCount"), Of("multiplayerWinCount"), Of("xp"));

            // The sum is 0 if the rival does not have the statistic yet, where a lookup of a
            // single entry would throw.
            int Of(string name) => known.Where(each => (string)each!["Name"]! == name).Sum(each => (int)each!["Value"]!);
        }
    }

    [Fact]
    public void An_advert_multiplies_a_race_once_and_by_no_more_than_the_gauge_allows()
    {
        var player = m_Services.LogIn();
        player.Ask("updateScore", player.Race(score: 300, distance: 5000, overtakes: 10));
        // The race paid 300. An advert may add whole multiples of that up to four, so 1,500 is too
        // much and 299 fits no multiple. After 1,200 the race is used up, and even 300 is refused.
        Assert.Equal("NotClaimable", player.RefusalOf("watchedRewardedAd", player.WatchFor("RaceMultiplier", 1500)));
        Assert.Equal("NotClaimable", player.RefusalOf("watchedRewardedAd", player.WatchFor("RaceMultiplier", 299)));
        Assert.Equal(2000, player.Watch("RaceMultiplier", 1200)["CO"]!.GetValue<int>());
        Assert.Equal("NotClaimable", player.RefusalOf("watchedRewardedAd", player.WatchFor("RaceMultiplier", 300)));
    }

    [Fact]
    public void An_advert_multiplies_its_own_race_though_it_is_reported_after_an_evening_of_others()
    {
        var player = m_Services.LogIn();
        player.Ask("updateScore", player.Race(score: 300, distance: 5000, overtakes: 10));
        for (var i = 0; i < 12; i++) player.Ask("updateScore", player.Race(score: 70, distance: 5000, overtakes: 10));
        // 500 + 300 + 12 * 70 = 1,640, and 1,200 more makes 2,840. As 1,200 is no multiple of 70,
        // only the first race can account for it.
        Assert.Equal(2840, player.Watch("RaceMultiplier", 1200)["CO"]!.GetValue<int>());
        Assert.Equal(2910, player.Watch("RaceMultiplier", 70)["CO"]!.GetValue<int>());
        Assert.Equal("NotClaimable", player.RefusalOf("watchedRewardedAd", player.WatchFor("RaceMultiplier", 1200)));
    }

    [Fact]
    public void Each_advert_multiplies_a_race_though_one_has_paid_a_multiple_of_another()
    {
        var player = m_Services.LogIn();
        // 280 is also twice 140 and four times 70. If that claim used up the race of 70, the last
        // claim of 70 would find no race to fit, so the choice among matching races matters.
        foreach (var points in (int[])[280, 140, 70]) player.Ask("updateScore", player.Race(score: points, distance: 5000, overtakes: 10));
        var coins = player.Coins;
        foreach (var amount in (int[])[280, 140, 70]) Assert.Equal(coins += amount, player.Watch("RaceMultiplier", amount)["CO"]!.GetValue<int>());
        Assert.Equal("NotClaimable", player.RefusalOf("watchedRewardedAd", player.WatchFor("RaceMultiplier", 280)));
    }

    [Fact]
    public void Clips_count_one_after_the_other_each_once()
    {
        var player = m_Services.LogIn();
        // After a lost connection, both messages arrive at once.
        Begin("first");
        Begin("second");
        // A refusal for being too early does not use up the clip, as the same one is accepted six
        // seconds later.
        Assert.Equal("TooSoon", player.RefusalOf("watchedRewardedAd", Reward("first")));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(6));
        player.Ask("watchedRewardedAd", Reward("first"));
        // Six seconds have passed since this clip began too, but they were already spent on the
        // first. Clips reported together must fit into the time one after the other.
        Assert.Equal("TooSoon", player.RefusalOf("watchedRewardedAd", Reward("second")));
        m_Services.Clock.Pass(TimeSpan.FromSeconds(6));
        player.Ask("watchedRewardedAd", Reward("second"));
        Assert.Equal("UnknownClip", player.RefusalOf("watchedRewardedAd", Reward("second")));

        void Begin(string clip) => player.Ask("beginRewardedAd", new JsonObject { ["Clip"] = clip });

        static JsonObject Reward(string clip) => new() { ["RewardType"] = "Fuel", ["Clip"] = clip };
    }

    /// <summary>The game first tells of all that it has kept, and then claims their rewards.</summary>
    [Fact]
    public void All_clips_of_an_evening_without_a_connection_count()
    {
        var player = m_Services.LogIn();
        // ToList makes all 30 clips begin before the first claim. Without it, Select would run
        // lazily and each clip would be claimed right after its beginning.
        var clips = Enumerable.Range(0, 30).Select(_ => player.WatchFor("Fuel", "")).ToList();
        foreach (var clip in clips) player.Ask("watchedRewardedAd", clip);
    }

    [Fact]
    public void A_car_can_be_had_for_adverts_of_which_a_day_has_only_so_many()
    {
        var player = m_Services.LogIn();
        player.Ask("updateScore", player.Race(score: 20, distance: 9000, overtakes: 1));
        for (var watched = 1; watched <= 20; watched++)
        {
            player.Watch("RewardedItemUnlock", "G6");
            if (watched % 10 != 0) continue;
            // The eleventh advert of a day is refused. 25 hours lead into the next day at whatever
            // hour the test begins.
            Assert.Equal("EnoughForToday", player.RefusalOf("watchedRewardedAd", player.WatchFor("RewardedItemUnlock", "G6")));
            m_Services.Clock.Pass(TimeSpan.FromHours(25));
        }

        var purchase = Purchase("G6", 5000);
        // Type 1 pays with the 20 adverts watched. The price in coins must still be sent but is
        // not charged, so 520 remain.
        purchase["paymentType"] = 1;
        player.Ask("buyItem", purchase);
        Assert.Equal(["Prius", "G6"], player.Cars);
        Assert.Equal(520, player.Coins);
    }

    /// <summary>
    /// Describes a purchase for coins. Each call returns a new object, so tests may add a RequestId
    /// or change the payment type without affecting others.
    /// </summary>
    private static JsonObject Purchase(string car, int price) =>
        new() { ["itemId"] = car, ["storeId"] = "StoreDefault", ["virtualCurrency"] = "CO", ["price"] = price, ["paymentType"] = 0 };
}
