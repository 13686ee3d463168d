using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online.Connections;

namespace Duneshift.Server.Tests;

/// <summary>Players who meet in the rooms of the real server.</summary>
public sealed class RoomTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly ServerProcess m_Server;
    private readonly RoomPlayer m_First;
    private readonly RoomPlayer m_Second;

    public RoomTests()
    {
        _ = new GameHost(seed: 1);
        m_Server = new ServerProcess(m_Folder);
        Network.Server = m_Server.Address;
        var services = new HttpServices(m_Server.Address);
        (m_First, m_Second) = (new RoomPlayer(services, "the first one's secret"), new RoomPlayer(services, "the second one's secret"));
    }

    public void Dispose()
    {
        m_First.Dispose();
        m_Second.Dispose();
        m_Server.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void Over_a_bad_line_everything_that_matters_arrives_in_order()
    {
        m_First.Join("ours");
        using var line = new LossyLine(m_Server.Address.Port, delayMilliseconds: 50, jitterMilliseconds: 20, loss: 0.05, seed: 1);
        m_Second.Join("ours", line.Port);
        WaitUntil(() => m_First.Opponent != null && m_Second.Opponent != null);
        Assert.Equal((m_Second.Id, 7, true, false), (m_First.Opponent!.Id, m_First.Opponent.Level, m_First.Leads, m_Second.Leads));

        for (byte i = 0; i < 100; i++)
        {
            m_First.Say(i);
            m_Second.Show(i);
            Thread.Sleep(10);
            m_First.Listen();
        }

        WaitUntil(() => m_Second.Heard.Count == 100);
        Assert.Equal(Enumerable.Range(0, 100).Select(i => (byte)i), m_Second.Heard);
        // States are never repeated, and never go back.
        Assert.InRange(m_First.States.Count, 30, 100);
        Assert.Equal(m_First.States.Order(), m_First.States);
    }

    [Fact]
    public void A_token_lets_nobody_in_twice()
    {
        var token = m_First.Join("ours");
        using var again = new RoomPlayer(new HttpServices(m_Server.Address), "the first one's secret");
        again.Join("ours", token: token);
        WaitUntil(() =>
        {
            again.Listen();
            return again.IsOut;
        });
        Assert.Null(again.Opponent);
    }

    [Theory]
    [InlineData(false, 500, 500)]
    [InlineData(true, 400, 680)]
    public void Who_leaves_loses_the_stake_once_the_race_has_begun(bool begins, int first, int second)
    {
        m_First.Join("ours");
        m_Second.Join("ours");
        WaitUntil(() => m_First.Opponent != null && m_Second.Opponent != null);
        Announce(m_First, m_Second);
        Announce(m_Second, m_First);
        m_First.Reach((int)RaceStep.Countdown);
        m_Second.Reach((int)RaceStep.Countdown);
        for (var tenths = begins ? 55 : 5; tenths > 0; tenths--)
        {
            m_First.Show(1);
            m_Second.Show(1);
            Thread.Sleep(100);
        }

        m_First.Dispose();
        WaitUntil(() => m_Second.IsAlone);

        // The books may be a moment behind the room.
        Thread.Sleep(200);
        m_Second.Ask("resolveLastBet");
        Assert.Equal((first, second), (m_First.Coins, m_Second.Coins));
    }

    private static void Announce(RoomPlayer player, RoomPlayer opponent) =>
        player.Ask("startRace", new JsonObject { ["Bet"] = true, ["RoomId"] = 0, ["OpponentId"] = opponent.Id });

    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        m_First.Listen();
        m_Second.Listen();
        return condition();
    }, TimeSpan.FromSeconds(15)));
}
