using System.Text;
using System.Text.Json.Nodes;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Tests;

/// <summary>The services when the disk fails, or the database isn't what they expect.</summary>
public sealed class FaultTests : IDisposable
{
    private readonly TestServices m_Services = new() { ExpectsFaults = true };

    public void Dispose() => m_Services.Dispose();

    private static void BuyCar(TestPlayer player) =>
        player.Ask("buyItem", new JsonObject { ["ItemId"] = "G6", ["VirtualCurrency"] = "CO", ["Price"] = 5000 });

    private static void Befriend(TestPlayer player, TestPlayer friend)
    {
        friend.Ask("sendFriendRequest", new JsonObject { ["destination"] = player.Id });
        player.Ask("sendFriendRequest", new JsonObject { ["destination"] = friend.Id });
    }

    [Fact]
    public void A_disk_fault_is_answered_and_passes()
    {
        var player = m_Services.LogIn();
        // Like a full disk, this aborts and undoes the transaction.
        m_Services.Run("CREATE TRIGGER fault BEFORE INSERT ON requests BEGIN SELECT RAISE(ROLLBACK, 'disk full'); END");
        Assert.Equal(500, player.Send("startRace").Status);
        Assert.Contains("disk full", m_Services.LastFault!.Message);

        m_Services.Run("DROP TRIGGER fault");
        Assert.Equal(19, player.Ask("startRace")["FUEL"]!["Fuel"]!.GetValue<int>());
    }

    [Fact]
    public void A_damaged_database_is_put_aside_and_a_new_one_begins()
    {
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret);
        m_Services.Restart(damage: file =>
        {
            File.WriteAllText(file, "not a database any more");
            File.Delete(file + ".copy");
        });

        Assert.True(m_Services.LogIn(secret).Login["NewlyCreated"]!.GetValue<bool>());
        Assert.Equal("not a database any more", File.ReadAllText(m_Services.Damage!.OldFile));
        m_Services.Restart();
        Assert.Null(m_Services.Damage);
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("empty")]
    [InlineData("not a database any more")]
    [InlineData("without its end")]
    public void A_lost_database_costs_nobody_more_than_a_day(string state)
    {
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret);
        player.Ask("updateScore", player.Race(score: 9000, distance: 9000, overtakes: 200));
        var coins = player.Coins;
        m_Services.Restart();
        BuyCar(m_Services.LogIn(secret));
        m_Services.Restart(damage: file =>
        {
            var content = File.ReadAllBytes(file);
            File.Delete(file);
            if (state == "without its end") File.WriteAllBytes(file, content[..(content.Length / 3)]);
            else if (state != "lost") File.WriteAllText(file, state == "empty" ? "" : state);
        });

        Assert.Equal(1, m_Services.Damage!.Players);
        var found = m_Services.LogIn(secret);
        Assert.Equal((player.Id, coins), (found.Id, found.Coins + (found.Cars.Contains("G6") ? 5000 : 0)));
        found.Ask("updateScore", found.Race(score: 100, distance: 1000, overtakes: 2));
    }

    /// <summary>Sets each page back that has changed since the day before.</summary>
    [Fact]
    public void A_write_that_never_reached_the_disk_costs_no_coin_and_stops_nobody()
    {
        const int page = 4096;
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret);
        player.Ask("updateScore", player.Race(score: 9000, distance: 9000, overtakes: 200));
        var (before, after) = (Array.Empty<byte>(), Array.Empty<byte>());
        m_Services.Restart(damage: file => before = File.ReadAllBytes(file));
        player = m_Services.LogIn(secret);
        BuyCar(player);
        player.Ask("updateScore", player.Race(score: 500, distance: 1000, overtakes: 20));
        var coins = player.Coins;
        m_Services.Restart(damage: file => after = File.ReadAllBytes(file));

        // The first page has the file's size, too.
        var changed = Enumerable.Range(1, before.Length / page - 1).Select(number => number * page)
            .Where(at => !before.AsSpan(at, page).SequenceEqual(after.AsSpan(at, page))).ToList();
        Assert.True(changed.Count > 10);
        foreach (var at in changed)
        {
            m_Services.Restart(damage: file =>
            {
                var damaged = after.ToArray();
                before.AsSpan(at, page).CopyTo(damaged.AsSpan(at));
                File.WriteAllBytes(file, damaged);
                File.WriteAllBytes(file + ".copy", before);
            });
            var found = m_Services.LogIn(secret);
            Assert.Equal((player.Id, coins), (found.Id, found.Coins));
            Assert.Contains("G6", found.Cars);
            found.Ask("getClientMissionData2");
            found.Ask("updateScore", found.Race(score: 100, distance: 1000, overtakes: 2));
        }
    }

    [Fact]
    public void A_deleted_account_does_not_come_back_with_the_copy()
    {
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret);
        m_Services.Restart(damage: File.Delete);
        Assert.Equal(1, m_Services.Damage!.Players);
        m_Services.LogIn(secret).Ask("deletePlayer");
        m_Services.Restart(damage: File.Delete);
        Assert.Equal(0, m_Services.Damage!.Players);
    }

    /// <summary>A file that was begun by an earlier version has its tables in other places than the one that takes its place.</summary>
    [Fact]
    public void A_disk_that_fails_again_costs_no_more_than_before()
    {
        m_Services.Restart(damage: file =>
        {
            Database.Delete(file);
            Database.Delete(file + ".copy");
            using var former = Database.Make(file, version: 3);
            former.Run("INSERT INTO requests (account, id, function, reply) VALUES ('', '', '', printf('%09000d', 0))");
        });
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret, "DE");
        m_Services.Restart();
        for (var time = 0; time < 2; time++)
        {
            Befriend(m_Services.LogIn(secret, "DE"), m_Services.LogIn());
            m_Services.Restart(damage: _ => m_Services.Run("UPDATE documents SET value = '{'"));
            Assert.Equal(["documents"], m_Services.Damage!.Incomplete);
            Assert.Equal(2 * (time + 1), m_Services.Count("friends"));
        }
    }

    /// <summary>For example on a disk that could suddenly only be read: the timer's fault would end the whole program.</summary>
    [Fact]
    public void An_unfinished_copy_that_can_not_be_removed_stops_nobody()
    {
        Directory.CreateDirectory(m_Services.File + ".copy.new");
        m_Services.Restart();
        m_Services.LogIn();
        Assert.NotNull(m_Services.LastFault);
    }

    [Fact]
    public void An_interrupted_rescue_is_finished_at_the_next_start()
    {
        var secret = Guid.NewGuid().ToString();
        m_Services.LogIn(secret);
        m_Services.Restart(damage: file =>
        {
            File.Move(file, file + ".rescued");
            File.WriteAllText(file, "damaged");
            File.WriteAllText(file + "-wal", "the last writes to the damaged one");
        });

        Assert.False(m_Services.LogIn(secret).Login["NewlyCreated"]!.GetValue<bool>());
        Assert.Equal("damaged", File.ReadAllText(m_Services.File + ".damaged"));
    }

    /// <summary>Tries each sector in which the account is mentioned, and those with the list of tables.</summary>
    /// <param name="left">What the disk reads there.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0xFF)]
    public void One_bad_sector_costs_nobody_the_account_a_coin_a_car_or_a_level(byte left)
    {
        const int size = 512;
        const int page = 4096;
        var secret = Guid.NewGuid().ToString();
        var player = m_Services.LogIn(secret, "DE");
        player.Ask("getClientMissionData2");
        player.Ask("updateScore", player.Race(score: 9000, distance: 9000, overtakes: 200));
        BuyCar(player);
        for (var i = 0; i < 12; i++)
        {
            Befriend(player, m_Services.LogIn());
        }

        var (coins, xp, whole) = (player.Coins, m_Services.LogIn(secret).Xp, Array.Empty<byte>());
        m_Services.Restart(damage: file => whole = File.ReadAllBytes(file));

        var lists = PlacesOf("CREATE TABLE").Select(at => at / page).Distinct().SelectMany(list => Enumerable.Range(list * page / size, page / size)).ToList();
        var sectors = lists.Union(PlacesOf(player.Id).Select(at => at / size)).ToList();
        Assert.True(sectors.Count > 40);
        foreach (var sector in sectors)
        {
            m_Services.Restart(damage: file =>
            {
                var damaged = whole.ToArray();
                damaged.AsSpan(sector * size, size).Fill(left);
                File.WriteAllBytes(file, damaged);
            });
            if (lists.Contains(sector)) Assert.Empty(m_Services.Damage?.Incomplete ?? []);
            var found = m_Services.LogIn(secret, "DE");
            Assert.Equal((player.Id, coins, xp), (found.Id, found.Coins, found.Xp));
            Assert.Equal(["G6", "Prius"], found.Cars.Order());
            Assert.Equal(0, m_Services.Count("friends AS one WHERE NOT EXISTS (SELECT * FROM friends WHERE account = one.friend AND friend = one.account)"));
            found.Ask("getClientMissionData2");
        }

        IEnumerable<int> PlacesOf(string text)
        {
            var code = Encoding.UTF8.GetBytes(text);
            for (int at = 0, next; (next = whole.AsSpan(at).IndexOf(code)) >= 0; at += next + 1) yield return at + next;
        }
    }

    /// <summary>An update may remove rooms and offers.</summary>
    [Fact]
    public void Who_has_bet_or_paid_for_what_is_gone_races_on()
    {
        var player = m_Services.LogIn();
        player.Ask("startRace", new JsonObject { ["Bet"] = true });
        m_Services.Clock.Pass(TimeSpan.FromMinutes(1));
        m_Services.Run("""UPDATE documents SET value = replace(value, '"RoomId":0', '"RoomId":99') WHERE name = 'OpenBet'""");
        m_Services.Run($$"""INSERT INTO items (account, item, class, data) VALUES ('{{player.Id}}', 'a', '{{ItemClass.ExchangeToken}}', '{"OFFER": "gone"}')""");

        player.Ask("startRace");
        Assert.Equal("NotOnSale", player.RefusalOf("redeemBundle", new JsonObject { ["Id"] = "gone" }));
    }

    [Fact]
    public void A_database_of_a_later_version_is_left_as_it_is()
    {
        m_Services.LogIn();
        Assert.Throws<NewerDataException>(() => m_Services.Restart(damage: _ => m_Services.Run("PRAGMA user_version = 1000")));
        Assert.Equal((1000L, 1L), (m_Services.Run("PRAGMA user_version"), m_Services.Count("accounts")));
    }
}
