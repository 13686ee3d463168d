using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class FriendTests : IDisposable
{
    private readonly TestServices m_Services = new();
    private readonly TestPlayer m_Ada;
    private readonly TestPlayer m_Ben;

    public FriendTests() => (m_Ada, m_Ben) = (m_Services.LogIn(), m_Services.LogIn());

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Players_become_friends_by_consent_and_part_again()
    {
        MessagesOf(m_Ada, m_Ben);
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Assert.Equal(["frequest"], MessagesOf(m_Ben));
        Assert.Equal(m_Ada.Id, (string?)Assert.Single(Inbox(m_Ben, "RFREQUESTS"))["SourceId"]);
        Assert.Empty(FriendsOf(m_Ben));

        Answer(m_Ben, m_Ada, 1);
        Answer(m_Ben, m_Ada, 1);
        Assert.Equal(["faccepted"], MessagesOf(m_Ada));
        Assert.Equal([m_Ben.Id], FriendsOf(m_Ada));
        Assert.Equal([m_Ada.Id], FriendsOf(m_Ben));
        Assert.Empty(Inbox(m_Ben, "RFREQUESTS"));

        m_Ada.Ask("removeFriend", new JsonObject { ["FriendId"] = m_Ben.Id });
        Assert.Empty(FriendsOf(m_Ben));
        Assert.Equal(["changed"], MessagesOf(m_Ben));
    }

    [Fact]
    public void Friends_learn_at_once_of_a_new_name_and_a_new_picture()
    {
        Befriend();
        MessagesOf(m_Ada, m_Ben);
        m_Ada.Ask("updateDisplayName", new JsonObject { ["DisplayName"] = "Countess" });
        Assert.Equal(["changed"], MessagesOf(m_Ben));
        m_Services.Run($"UPDATE accounts SET avatar = 'Avatar=3' WHERE id = '{m_Ada.Id}'");
        var gear = new JsonObject { ["UserPreferences"] = new JsonObject { ["EquippedExpressions"] = new JsonObject() } };
        m_Ada.Ask("updateUserPreferences", Copy(gear));
        Assert.Equal(["changed"], MessagesOf(m_Ben));
        m_Ada.Ask("updateUserPreferences", Copy(gear));
        Assert.Empty(MessagesOf(m_Ada, m_Ben));
    }

    [Fact]
    public void Who_asks_somebody_that_has_asked_already_has_a_friend_at_once()
    {
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Assert.False((bool)m_Ben.Ask("sendFriendRequest", To(m_Ada))["Sent"]!);
        Assert.Equal([m_Ben.Id], FriendsOf(m_Ada));
        Assert.Equal("InvalidArguments", m_Ada.RefusalOf("sendFriendRequest", To(m_Ada)));
        Assert.Equal("UnknownPlayer", m_Ada.RefusalOf("sendFriendRequest", new JsonObject { ["Destination"] = "nobody" }));
    }

    [Fact]
    public void A_full_list_answers_further_requests_with_no()
    {
        m_Ada.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 });
        const string Drivers = "FROM accounts WHERE secret IS NULL ORDER BY id";
        m_Services.Run($"INSERT INTO friends (account, friend, since) SELECT '{m_Ada.Id}', id, 0 {Drivers} LIMIT 50");
        m_Services.Run($"INSERT INTO friend_requests (account, source, time) SELECT id, '{m_Ada.Id}', 0 {Drivers} DESC LIMIT 9");
        Assert.Equal(50, FriendsOf(m_Ada).Count());
        m_Ada.Ask("takeMessages");
    }

    [Fact]
    public void A_gift_is_sent_once_a_day_and_claimed_once_by_its_receiver()
    {
        var gift = new JsonObject { ["FriendId"] = m_Ben.Id };
        Assert.Equal("NotAFriend", m_Ada.RefusalOf("sendGiftToFriend", Copy(gift)));
        Befriend();
        Assert.True(m_Ada.Send("sendGiftToFriend", Copy(gift)).Succeeded);
        Assert.Equal("TooEarly", m_Ada.RefusalOf("sendGiftToFriend", Copy(gift)));

        var claim = new JsonObject { ["GiftId"] = Assert.Single(Inbox(m_Ben, "RGIFTS"))["GiftId"]!.DeepClone() };
        Assert.Equal("UnknownGift", m_Ada.RefusalOf("claimGiftFromFriend", Copy(claim)));
        m_Ben.Ask("claimGiftFromFriend", Copy(claim));
        Assert.Equal("UnknownGift", m_Ben.RefusalOf("claimGiftFromFriend", Copy(claim)));
        Assert.Equal((500, 1000), (m_Ada.Coins, m_Ben.Coins));

        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        Assert.True(m_Ada.Send("sendGiftToFriend", Copy(gift)).Succeeded);
        Assert.Equal(2, (int?)m_Ada.Ask("getWelcomeData")["SentGiftCount"]);
    }

    [Fact]
    public void Who_changes_friends_all_day_gets_no_more_gifts_than_anybody_has_friends()
    {
        for (var i = 0; i < 60; i++)
        {
            // The gift of a deleted account is paid at once.
            var own = m_Services.LogIn();
            m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{own.Id}', '{m_Ada.Id}', 0)");
            own.Send("sendGiftToFriend", new JsonObject { ["FriendId"] = m_Ada.Id });
            if (i % 2 == 0) own.Ask("deletePlayer");
        }

        foreach (var gift in Inbox(m_Ada, "RGIFTS")) m_Ada.Ask("claimGiftFromFriend", new JsonObject { ["GiftId"] = gift["GiftId"]!.DeepClone() });
        Assert.Equal(500 + 50 * 500, m_Ada.Coins);

        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        Befriend();
        Assert.True(m_Ben.Send("sendGiftToFriend", new JsonObject { ["FriendId"] = m_Ada.Id }).Succeeded);
    }

    [Fact]
    public void An_invitation_makes_one_friend()
    {
        var invitation = new JsonObject { ["FriendId"] = m_Ada.Id, ["InviteId"] = m_Ada.Ask("generateFriendLink")["InviteId"]!.DeepClone() };
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Assert.Equal(0, Open(m_Ada));
        Assert.Equal(1, Open(m_Ben));
        Assert.Empty(Inbox(m_Ben, "RFREQUESTS"));
        Assert.Equal(0, Open(m_Services.LogIn()));

        int Open(TestPlayer player) => (int)player.Ask("addFriendFromLink", Copy(invitation))["FriendAdded"]!;
    }

    [Fact]
    public void A_challenge_reaches_a_friend_with_its_room()
    {
        var challenge = new JsonObject { ["Destination"] = m_Ben.Id, ["GameId"] = "room-7", ["Version"] = 1 };
        Assert.Equal("NotAFriend", m_Ada.RefusalOf("sendChallenge", Copy(challenge)));
        Befriend();
        MessagesOf(m_Ben);
        m_Ada.Ask("sendChallenge", Copy(challenge));
        var message = Assert.Single(m_Ben.Ask("takeMessages")["Messages"]!.AsArray())!;
        Assert.Equal(("challenge", "room-7", m_Ada.Id), ((string?)message["qz_mtype"], (string?)message["qz_gameId"], (string?)message["qz_id"]));
    }

    /// <summary>Values for a friend are kept in memory until they are fetched, so they must be short.</summary>
    [Theory]
    [InlineData("GameId")]
    [InlineData("Region")]
    [InlineData("Cluster")]
    public void A_challenge_carries_no_load_to_a_friend(string field)
    {
        Befriend();
        MessagesOf(m_Ben);
        var challenge = new JsonObject { ["Destination"] = m_Ben.Id, ["GameId"] = "room-7", ["Region"] = "eu", ["Cluster"] = "a", ["Version"] = 1 };
        challenge[field] = new string('x', 100_000);
        Assert.Equal("InvalidArguments", m_Ada.RefusalOf("sendChallenge", challenge));
        Assert.Empty(MessagesOf(m_Ben));
    }

    [Fact]
    public async Task News_end_the_wait_for_them()
    {
        MessagesOf(m_Ben);
        var wait = m_Services.WaitForNews(m_Ben.Session);
        Assert.False(wait.IsCompleted);
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        await wait.WaitAsync(TimeSpan.FromSeconds(5), TestContext.Current.CancellationToken);
        Assert.Equal(["frequest"], MessagesOf(m_Ben));
    }

    [Fact]
    public void News_whose_answer_got_lost_come_again_until_the_game_has_them()
    {
        Take("");
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Take("");
        Assert.True(m_Services.WaitForNews(m_Ben.Session).IsCompleted);
        var reply = Take("");
        Assert.Single(reply["Messages"]!.AsArray());
        Assert.False(m_Services.WaitForNews(m_Ben.Session, (string)reply["Last"]!).IsCompleted);
        Assert.Empty(Take((string)reply["Last"]!)["Messages"]!.AsArray());

        JsonObject Take(string received) => m_Ben.Ask("takeMessages", new JsonObject { ["Received"] = received });
    }

    [Fact]
    public void A_friend_who_changes_all_the_time_pushes_no_other_news_away()
    {
        Befriend();
        MessagesOf(m_Ben);
        m_Ada.Ask("sendChallenge", new JsonObject { ["Destination"] = m_Ben.Id, ["GameId"] = "room-7", ["Version"] = 1 });
        for (var i = 0; i < 40; i++) m_Ada.Ask("updateDisplayName", new JsonObject { ["DisplayName"] = $"Ada {i}" });
        Assert.Equal(["challenge", "changed"], MessagesOf(m_Ben));
        m_Ada.Ask("updateDisplayName", new JsonObject { ["DisplayName"] = "Ada" });
        Assert.Equal(["changed"], MessagesOf(m_Ben));
    }

    /// <summary>Another of the player's devices may have bought a car while this one was asleep.</summary>
    [Fact]
    public void A_game_whose_news_were_not_kept_so_long_fetches_everything_anew()
    {
        var received = "";
        Assert.Empty(Take());
        m_Services.Clock.Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(["changed"], Take());
        Assert.Empty(Take());

        List<string> Take()
        {
            var reply = m_Ben.Ask("takeMessages", new JsonObject { ["Received"] = received });
            received = (string?)reply["Last"] ?? received;
            return [.. reply["Messages"]!.AsArray().Select(message => (string)message!["qz_mtype"]!)];
        }
    }

    [Theory]
    [InlineData(14, true)]
    [InlineData(16, null)]
    public void A_challenge_is_sent_to_who_was_there_a_moment_ago(int seconds, bool? isSent)
    {
        Befriend();
        MessagesOf(m_Ben);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(seconds));
        var challenge = new JsonObject { ["Destination"] = m_Ben.Id, ["GameId"] = "room-7", ["Version"] = 1 };
        Assert.Equal(isSent, (bool?)m_Ada.Ask("sendChallenge", challenge)["Sent"]);
    }

    [Fact]
    public void The_opponent_of_a_minute_ago_is_not_away_since_yesterday()
    {
        m_Services.Clock.Pass(new TimeSpan(11, 58, 0));
        LookAtBoard();
        m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{m_Ada.Id}', 'R0001', 0)");
        m_Ada.Ask("getOpponentData", new JsonObject { ["ForceB"] = true, ["Friend"] = "R0001" });
        m_Services.Clock.Pass(TimeSpan.FromMinutes(3));
        LookAtBoard();
        var now = m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();
        Assert.All(m_Ada.Ask("getFriendLeaderboard")["Leaderboard"]!.AsArray(), friend => Assert.InRange(now - (long)friend!["Value"]!, 0, 240));

        void LookAtBoard() => m_Ada.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Start"] = 0, ["Count"] = 1 });
    }

    [Fact]
    public void The_services_own_players_answer_come_online_and_send_gifts()
    {
        var companions = m_Ada.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Start"] = 0, ["Count"] = 40 })["Leaderboard"]!
            .AsArray().Select(row => (string)row!["PlayerId"]!).Where(id => id.StartsWith('R')).ToList();
        foreach (var companion in companions) m_Ada.Ask("sendFriendRequest", new JsonObject { ["Destination"] = companion });
        Assert.Empty(FriendsOf(m_Ada));
        m_Services.Clock.Pass(TimeSpan.FromMinutes(5));
        Assert.InRange(FriendsOf(m_Ada).Count, companions.Count / 2, companions.Count - 1);

        var online = 0;
        for (var visit = 0; visit < 48; visit++)
        {
            m_Services.Clock.Pass(TimeSpan.FromHours(1));
            // The first question lets the companions act, the second hears of it.
            online += MessagesOf(m_Ada, m_Ada).Count(type => type == "fonline");
        }

        Assert.InRange(online, 48, 48 * companions.Count / 2);
        Assert.InRange(Inbox(m_Ada, "RGIFTS").Count, 3, 4);

        m_Ada.Send("sendGiftToFriend", new JsonObject { ["FriendId"] = FriendsOf(m_Ada)[0] });
        Assert.Equal(1L, SentByAda());
        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        m_Ada.Ask("getWelcomeData");
        Assert.Equal(0L, SentByAda());

        long SentByAda() => m_Services.Count($"friend_gifts WHERE sender = '{m_Ada.Id}'");
    }

    [Fact]
    public void A_race_against_one_of_the_services_players_is_one_with_a_friend_once_they_are_friends()
    {
        m_Ada.Ask("getLeaderboard", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 });
        Assert.Equal(0, RacesWithFriends());
        m_Services.Run($"INSERT INTO friends (account, friend, since) VALUES ('{m_Ada.Id}', 'R0001', 0)");
        Assert.Equal(1, RacesWithFriends());
        // Who was just there isn't shown as away.
        var now = m_Services.Clock.GetUtcNow().ToUnixTimeSeconds();
        Assert.All(m_Ada.Ask("getFriendLeaderboard")["Leaderboard"]!.AsArray(), friend => Assert.InRange(now - (long)friend!["Value"]!, 0, 60));

        int RacesWithFriends()
        {
            var race = m_Ada.Race(score: 50, distance: 2000, overtakes: 0, new JsonObject { ["opponentScore"] = 40, ["opponentId"] = "R0001" });
            return m_Ada.Ask("updateScore", race)["STATS"]!["FriendMatchCount"]!.GetValue<int>();
        }
    }

    [Fact]
    public void Nothing_of_a_deleted_player_stays_with_others()
    {
        Befriend();
        m_Ada.Send("sendGiftToFriend", new JsonObject { ["FriendId"] = m_Ben.Id });
        var token = m_Ada.Ask("signInToProvider", new JsonObject { ["Kind"] = "Apple", ["Name"] = "Ada", ["Password"] = "lovelace" })["Token"];
        m_Ada.Ask("linkIdentity", new JsonObject { ["Kind"] = "Apple", ["Token"] = token!.DeepClone() });
        m_Ada.Ask("deletePlayer");
        Assert.Equal(0, m_Services.Count("identities") + m_Services.Count("identity_tokens"));
        Assert.Empty(FriendsOf(m_Ben));
        Assert.Empty(Inbox(m_Ben, "RGIFTS"));
        // Except the gift, which was Ben's already.
        Assert.Equal(1000, m_Ben.Coins);
    }

    [Fact]
    public void Friends_who_are_online_together_were_seen_at_the_same_time()
    {
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Answer(m_Ben, m_Ada, 1);
        m_Services.Clock.Pass(TimeSpan.FromSeconds(70));
        m_Ada.Ask("getInbox");
        m_Services.Clock.Pass(TimeSpan.FromSeconds(20));
        Assert.Single(m_Ben.Ask("getFriendLeaderboard")["Leaderboard"]!.AsArray().Select(row => (int)row!["Value"]!).Distinct());
    }

    private static JsonObject To(TestPlayer player) => new() { ["Destination"] = player.Id };

    private static JsonObject Copy(JsonObject values) => values.DeepClone().AsObject();

    private static void Answer(TestPlayer player, TestPlayer source, int accept) =>
        player.Ask("handleFriendRequest", new JsonObject { ["SourceId"] = source.Id, ["Accept"] = accept });

    private static List<JsonNode> Inbox(TestPlayer player, string kind) => [.. player.Ask("getInbox")[kind]!.AsArray().Select(row => row!)];

    private static List<string> FriendsOf(TestPlayer player) =>
    [
        .. player.Ask("getFriendLeaderboard")["Leaderboard"]!.AsArray().Select(row => (string)row!["PlayerId"]!).Where(id => id != player.Id),
    ];

    /// <summary>The kinds of the messages since the last question.</summary>
    private static List<string> MessagesOf(params TestPlayer[] players) =>
    [
        .. players.SelectMany(player => player.Ask("takeMessages")["Messages"]!.AsArray()).Select(message => (string)message!["qz_mtype"]!),
    ];

    private void Befriend()
    {
        m_Ada.Ask("sendFriendRequest", To(m_Ben));
        Answer(m_Ben, m_Ada, 1);
    }
}
