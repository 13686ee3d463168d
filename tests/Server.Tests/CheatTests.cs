using System.Diagnostics;
using System.Text.Json.Nodes;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online.Connections;

namespace Duneshift.Server.Tests;

/// <summary>Manipulated clients that control two accounts and send whatever results bring money.</summary>
public sealed class CheatTests : IDisposable
{
    private const int FirstCoins = 500;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly ServerProcess m_Server;
    private readonly RoomPlayer m_First;
    private readonly RoomPlayer m_Second;

    public CheatTests()
    {
        m_Server = new ServerProcess(m_Folder);
        Network.Server = m_Server.Address;
        (m_First, m_Second) = (LogIn("the first one's secret"), LogIn("the second one's secret"));
    }

    public void Dispose()
    {
        m_First.Dispose();
        m_Second.Dispose();
        m_Server.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void An_accomplice_who_gives_up_brings_no_stake_once_the_saved_time_is_used_up()
    {
        m_First.Report(new UpdateScoreParams { score = int.MaxValue, Kind = RaceKind.Endless });
        var coins = m_First.Coins;
        var (start, _) = Race(bothBet: true);
        m_Second.Dispose();
        WaitUntil(() => m_First.IsAlone);
        JsonObject? result = null;
        WaitUntil(() =>
            (result = m_First.Report(new UpdateScoreParams { startTime = start, opponentScore = 0, distance = 1, Kind = RaceKind.Duel })) != null);
        Assert.Equal(0, result!["Win"]!.GetValue<int>());
        Assert.Equal(0, result["RoomProgress"]!["ROOMS"]![0]!["Wins"]!.GetValue<int>());
        // A draw is worth a little.
        Assert.InRange(m_First.Coins - coins, 0, 50);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_at_the_finish_at_once_takes_nobodys_stake(bool bothBet)
    {
        var (_, start) = Race(bothBet);
        m_Second.Reach(RaceStep.Finished);
        var result = new UpdateScoreParams { startTime = start, opponentScore = 0, distance = 2000, Kind = RaceKind.Duel };
        WaitUntil(() =>
        {
            Drive(seconds: 0.5);
            return m_Second.Report(result) != null;
        });
        // The race goes on without them.
        Assert.Equal((FirstCoins, bothBet ? FirstCoins - 100 : FirstCoins), (m_First.Coins, m_Second.Coins));
    }

    /// <summary>Otherwise the one who drives on would be told that the race is off, and lose for giving it up.</summary>
    [Fact]
    public void Who_pretends_to_be_at_the_finish_and_leaves_has_lost()
    {
        var (start, _) = Race(bothBet: true);
        m_Second.Reach(RaceStep.Finished);
        Drive(seconds: 1);
        m_Second.Dispose();
        WaitUntil(() => m_First.IsAlone);
        // What a game reports that is told so.
        var (win, distance) = m_First.HasOpponentFled ? (1, 100) : (0, 0);
        var result = new UpdateScoreParams { startTime = start, win = win, distance = distance, Kind = RaceKind.Duel };
        WaitUntil(() =>
        {
            Thread.Sleep(TimeSpan.FromSeconds(0.5));
            return m_First.Report(result) != null;
        });
        m_Second.Ask("resolveLastBet");
        Assert.Equal((FirstCoins + 180, FirstCoins - 100), (m_First.Coins, m_Second.Coins));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(1000)]
    public void Who_sends_more_than_the_others_line_can_carry_has_to_go(double delay)
    {
        using var line = new LossyLine(delay, jitterMilliseconds: 0, loss: 0, seed: 1) { ServerPort = m_Server.Address.Port };
        m_First.Join("ours");
        m_Second.Join("ours", line.Port);
        WaitUntil(() => m_First.Opponent != null && m_Second.Opponent != null);
        var sent = 0;
        WaitUntil(() =>
        {
            if (!m_First.IsOut) m_First.SayMuch();
            sent++;
            return m_First.IsOut && m_Second.IsAlone;
        });
        Assert.InRange(sent, 10, 1000);
    }

    [Fact]
    public void Nobody_can_fill_the_others_line_with_car_states()
    {
        m_First.Join("ours");
        m_Second.Join("ours");
        WaitUntil(() => m_First.Opponent != null && m_Second.Opponent != null);
        var clock = Stopwatch.StartNew();
        while (clock.Elapsed.TotalSeconds < 2)
        {
            for (var i = 0; i < 10; i++) m_First.Show(1);
            m_Second.Listen();
            Thread.Sleep(1);
        }

        Assert.InRange(m_Second.States.Count, 50, 250);
    }

    [Fact]
    public void Texts_that_belong_to_no_wish_are_neither_answered_nor_kept()
    {
        var text = new string('x', 200_000);
        var paid = m_First.Ask("payAtTill", new JsonObject { ["ProductId"] = "com.corvane.duneshift.pack1", ["OfferId"] = text });
        Assert.InRange(paid.ToJsonString().Length + m_First.Ask("getOpenReceipts").ToJsonString().Length, 1, 5000);

        m_First.Ask("beginRewardedAd", new JsonObject { ["Clip"] = "a" });
        Thread.Sleep(TimeSpan.FromSeconds(6));
        Assert.Throws<InvalidOperationException>(
            () => m_First.Ask("watchedRewardedAd", new JsonObject { ["Clip"] = "a", ["RewardType"] = text }));
    }

    /// <summary>
    /// Both enter the room and complete the countdown. Returns the start times that they announced, a moment after the start of
    /// the race.
    /// </summary>
    private (long First, long Second) Race(bool bothBet)
    {
        m_First.Join("ours");
        m_Second.Join("ours");
        WaitUntil(() => m_First.Opponent != null && m_Second.Opponent != null);
        var starts = (m_First.Start(m_Second), m_Second.Start(m_First, bothBet));
        m_First.Reach(RaceStep.Countdown);
        m_Second.Reach(RaceStep.Countdown);
        Drive(seconds: 5.3);
        m_First.Reach(RaceStep.Started);
        m_Second.Reach(RaceStep.Started);
        return starts;
    }

    private void Drive(double seconds)
    {
        for (var time = 0.0; time < seconds; time += 0.1)
        {
            m_First.Show(1);
            m_Second.Show(1);
            Thread.Sleep(100);
        }
    }

    private RoomPlayer LogIn(string secret) => new(new HttpServices(m_Server.Address), secret);

    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        m_First.Listen();
        m_Second.Listen();
        Thread.Sleep(16);
        return condition();
    }, TimeSpan.FromSeconds(30)));
}
