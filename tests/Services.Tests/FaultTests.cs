using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>The services when the disk fails, or the database isn't what they expect.</summary>
public sealed class FaultTests : IDisposable
{
    private readonly TestServices m_Services = new() { ExpectsFaults = true };

    public void Dispose() => m_Services.Dispose();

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
    public void A_backup_that_reads_the_database_only_delays_the_start()
    {
        m_Services.LogIn();
        m_Services.Restart(damage: static file =>
        {
            var reader = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
            _ = Task.Delay(300).ContinueWith(_ => reader.Dispose());
        });
        m_Services.LogIn();
    }

    [Fact]
    public void A_database_of_a_later_version_is_left_as_it_is()
    {
        m_Services.LogIn();
        Assert.Throws<NewerDataException>(() => m_Services.Restart(damage: _ => m_Services.Run("PRAGMA user_version = 1000")));
        Assert.Equal((1000L, 1L), (m_Services.Run("PRAGMA user_version"), m_Services.Count("accounts")));
    }
}
