/*
 * Checks which reports reach the publisher, mobile, attribution, social and crash services, by
 * reading the files the game writes for each. Start runs a game on a temporary folder, a test
 * sends events through Analytics.Instance, and Read flushes and parses one service's file. Calling
 * Start again within a test plays a restart, since the folder stays the same and only the host is
 * new. The constructor gives consent, so a test about its absence has to take it back.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Tests.Telemetry;

public sealed class AnalyticsTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("reports").FullName;
    private GameHost m_Host;

    public AnalyticsTests()
    {
        m_Host = Start();
        Registry.ConsentAccepted = true;
    }

    public void Dispose()
    {
        // A new host ends the old game, which may still be writing files.
        _ = new GameHost();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void What_happened_before_the_consent_is_told_after_it_and_forgotten_without_it()
    {
        // The first event is never consented to, and the restart must drop it. The second is also
        // sent too early, but consent follows in the same run, so it appears ahead of the third.
        Registry.ConsentAccepted = false;
        Analytics.Instance.SendFunnelEvent(FunnelEvent.initialize);
        Assert.Empty(Read("publisher"));

        m_Host = Start();
        Analytics.Instance.SendFunnelEvent(FunnelEvent.intro_start);
        Registry.ConsentAccepted = true;
        Analytics.Instance.SendFunnelEvent(FunnelEvent.intro_end);
        Assert.Equal(["funnel10_intro_start", "funnel20_intro_end"], Names("publisher"));
        Assert.Equal(["funnel10_intro_start", "funnel20_intro_end"], Names("mobile"));
    }

    [Fact]
    public void Milestones_are_told_once_and_their_counts_outlive_a_restart()
    {
        for (var race = 1; race <= 4; race++)
        {
            if (race == 3)
            {
                // The third race follows a restart, so the counts must come from storage. The
                // results are lose, win, win, lose: races 2 and 4 and the second win add no
                // milestone, which leaves three reports. Counts that began anew would tell
                // multi_played_1 twice.
                Registry.Save();
                Flush();
                m_Host = Start();
            }

            SendOnlineResult(race is 2 or 3 ? "win" : "lose");
        }

        Assert.Equal(["multi_played_1", "multi_win_1", "multi_played_3"], Milestones());
        Assert.Equal(3, Read("attribution").Count);
    }

    [Fact]
    public void Time_in_the_game_is_counted_from_the_stored_minutes_on()
    {
        for (var minute = 1; minute <= 21; minute++)
        {
            // 3600 steps make one minute, at sixty a second.
            m_Host.Step(3600);
            Analytics.Instance.SendTimePassedEvent();
        }

        Assert.Equal(["time_spent_10", "time_spent_20"], Milestones());
        // The stored time stands at 20, the last milestone, although 21 minutes were played.
        Assert.Equal(20, Registry.TimeSpentInApp);
    }

    /// <summary>
    /// The longest length that has been reached counts, if it is longer than the one last sent: 3.6
    /// days after length 1 give 3, 400 days give 90, but 2.1 days after length 3 give nothing. A 0
    /// in the last column stands for no report.
    /// </summary>
    [Theory]
    [InlineData(0.9, 0, 0)]
    [InlineData(1.3, 0, 1)]
    [InlineData(3.6, 1, 3)]
    [InlineData(2.1, 3, 0)]
    [InlineData(400, 3, 90)]
    public void Coming_back_after_days_counts_once_for_each_length(double days, int sentBefore, int sent)
    {
        Registry.LastRetentionSent = sentBefore;
        Registry.LastLoginDateTime = DateTime.Now.AddDays(-days);
        Analytics.Instance.SendRetention();
        Assert.Equal(sent == 0 ? [] : [$"retention_{sent}"], Milestones());
        // The repeated call must leave the stored length as it was.
        Analytics.Instance.SendRetention();
        Assert.Equal(sent == 0 ? sentBefore : sent, Registry.LastRetentionSent);
    }

    [Fact]
    public void A_won_challenge_is_told_by_the_level_that_was_raced()
    {
        (GameManager.CurrentChallengeModeLevelIndex, OnlineServicePF.ChallengeModeLevel) = (4, 5);
        Analytics.Instance.SendRaceResult(GameType.SingleChallenge, "Prius", "win", 31, 0, 0, 1, 4000, 120, 0, "", 0);
        // If there is no such report, the whole chain yields null and the comparison fails instead
        // of throwing.
        Assert.Equal(5, (int?)Read("publisher").Find(report => (string?)report["event"] == "challenge_result")?["parameters"]!["challenge_level"]);
    }

    [Fact]
    public void A_purchase_is_told_with_its_price()
    {
        Analytics.Instance.SendIAPSpent(new Product("pack1", 4.99m), "abc123");
        var sent = Assert.Single(Read("attribution"));
        Assert.Equal(
            ("abc123", 4.99, "USD"), ((string?)sent["event"], (double?)sent["parameters"]!["revenue"], (string?)sent["parameters"]!["currency"]));
        // This service gets the same currency under another key.
        Assert.Equal("USD", (string?)Assert.Single(Read("mobile"))["parameters"]!["currency_code"]);
    }

    [Fact]
    public void A_price_in_diamonds_is_paid_with_them_alone_and_a_reward_may_bring_both()
    {
        // Both amounts are given, yet only the diamonds may be reported as spent. For the reward
        // below, coins and diamonds each get a report, coins first.
        Analytics.Instance.SendCurrencySpent(EconomyCurrencySpent.BuyCar, coins: 5000, diamonds: 70, isFinalDif: false);
        Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.DailyLogin, coins: 5000, diamonds: 10, isFinalDif: false);
        Assert.Equal(
            [("diamond_spent", 70), ("coin_earned", 5000), ("diamond_earned", 10)],
            Read("mobile").ConvertAll(report => ((string)report["event"]!, (int)report["parameters"]!["count"]!)));
    }

    [Fact]
    public void An_error_is_reported_once_and_a_warning_never()
    {
        // The warning comes first, so the single crash report below also proves that it left none.
        Log.Warning("just so");
        Log.Error("The road ends", new InvalidOperationException("no bridge"));
        var crash = Assert.Single(Read("crashes"))["parameters"]!;
        Assert.Equal("The road ends", (string?)crash["message"]);
        Assert.Contains("no bridge", (string?)crash["cause"]);
    }

    [Fact]
    public void Reports_never_fill_the_disk_nor_leave_garbage()
    {
        const int Races = 12_000;
        var analytics = Analytics.Instance;
        // One call ahead of the measurement takes the allocations that happen only the first time.
        analytics.SendFunnelEvent(FunnelEvent.gaspressed);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) analytics.SendFunnelEvent(FunnelEvent.gaspressed);
        // The counter covers this thread alone, so work done on other threads doesn't disturb it.
        // Not one byte may be added by a hundred events.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        for (var i = 0; i < Races; i++)
        {
            analytics.SendFunnelEvent(FunnelEvent.race_end);
            // Twelve short pauses in all give other threads a chance to write while events keep
            // coming.
            if (i % 1000 == 0) Thread.Sleep(5);
        }

        Flush();
        // The limit is 1 << 20 = 1,048,576 bytes for each file in the folder, however many events
        // were sent.
        Assert.All(Directory.GetFiles(m_Folder, "*", SearchOption.AllDirectories), file => Assert.InRange(new FileInfo(file).Length, 0, 1 << 20));
    }

    private static void SendOnlineResult(string result) => Analytics.Instance.SendRaceResult(
        GameType.MultiLink, "Prius", result, 31, 0, 0, 1, 4000, 120, 0, "", 0);

    /// <summary>
    /// Destroying the analytics object brings what is still pending into the files, so this has to
    /// come before any reading.
    /// </summary>
    private static void Flush() => Analytics.Instance.Object.Destroy();

    /// <summary>
    /// The folder is opened after the host is created and before Analytics is initialised, so that
    /// both use the files of this test.
    /// </summary>
    private GameHost Start()
    {
        var host = new GameHost();
        DataFolder.Open(m_Folder);
        host.Step(1);
        Analytics.Instance.Init();
        host.Step(1);
        return host;
    }

    private List<string> Names(string service) => Read(service).ConvertAll(report => (string)report["event"]!);

    /// <summary>
    /// The social service also gets an activate_app event, which is no milestone and is left out.
    /// </summary>
    private List<string> Milestones() => Names("social").FindAll(name => name != "activate_app");

    /// <summary>
    /// A service that was told nothing may have no file, which counts as an empty list. Otherwise
    /// each line is one JSON report, in the order of sending.
    /// </summary>
    private List<JsonNode> Read(string service)
    {
        Flush();
        var file = Path.Combine(m_Folder, "reports", service + ".jsonl");
        return File.Exists(file) ? [.. File.ReadLines(file).Select(line => JsonNode.Parse(line)!)] : [];
    }
}
