using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Progression;

/// <summary>Missions when the connection is lost at a bad moment.</summary>
public sealed class MissionConnectionTests : IDisposable
{
    private const int Reward = 300;

    private static readonly MissionKey m_Overtakes = new(11, MissionGroups.Dailies);

    /// <summary>Finish four endless races.</summary>
    private static readonly MissionKey m_Races = new(12, MissionGroups.Dailies);

    private static readonly MissionKey m_Videos = new(53, MissionGroups.Weeklies);

    /// <summary>Win two duels in a row.</summary>
    private static readonly MissionKey m_Streak = new(12, MissionGroups.Achievements);

    private readonly RunningServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_whose_answer_got_lost_is_paid_once_and_seen_in_the_balance(bool triesAgain)
    {
        LogIn();
        OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 40 });
        m_Services.Host.Step(10);
        var mission = Find(m_Overtakes);
        mission.UpdateProgress(1);
        var (coins, told) = (OnlineServicePF.Coins, "");
        MissionManager.Instance.OnMissionClaimRefused += reason => told = reason;

        m_Services.LosesAnswers = true;
        mission.CompleteLevel(_ => Assert.Fail("Nobody answered"), () => { });
        m_Services.Host.Step(10);
        Assert.Equal((Localization.Localize("ID_MissionClaimUnsent"), coins), (told, OnlineServicePF.Coins));

        m_Services.LosesAnswers = false;
        if (triesAgain) mission.CompleteLevel(answer => Assert.Equal(Reward, answer.RewardAmount), () => Assert.Fail("It was paid"));
        m_Services.Host.Step(triesAgain ? 10 : 300);
        Assert.Equal(coins + Reward, OnlineServicePF.Coins);
        m_Services.Host.Step(300);
        Assert.Equal(coins + Reward, OnlineServicePF.Coins);
    }

    [Fact]
    public void Progress_that_the_services_never_heard_of_outlasts_the_game_and_joins_what_they_know()
    {
        LogIn();
        Find(m_Overtakes).UpdateProgress(0.5f);
        Find(m_Streak).UpdateProgress(0.5f);
        MissionManager.Instance.FlushMissionProgressions();
        m_Services.Host.Step(90);

        m_Services.Reachable = false;
        Find(m_Overtakes).UpdateProgress(0.7f);
        Find(m_Streak).UpdateProgress(0);
        MissionManager.Instance.FlushMissionProgressions();
        m_Services.Host.Step(90);

        m_Services.Reachable = true;
        for (var starts = 0; starts < 2; starts++)
        {
            m_Services.StartGame();
            LogIn();
            Assert.Equal((0.7f, 0), (Find(m_Overtakes).Progress, Find(m_Streak).Progress));
            MissionManager.Instance.FlushMissionProgressions();
            m_Services.Host.Step(10);
        }
    }

    /// <param name="isHeard">Whether the services get the first question for the missions, whose answer is lost.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Races_driven_without_a_line_count_though_the_missions_get_lost_at_the_login(bool isHeard)
    {
        for (var race = 0; race < 4; race++) OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 3000, overtakes = 8 });
        if (isHeard) OnlineServicePF.WelcomeDataReceived += () => MissionManager.Instance.Pull();
        m_Services.Meanwhile = request => m_Services.LosesAnswers = request == "getClientMissionData2";
        m_Services.LogIn();
        Assert.Empty(MissionManager.Instance.GetMissions());
        m_Services.Meanwhile = null;
        m_Services.LosesAnswers = false;
        MissionManager.Instance.Pull();
        m_Services.Host.Step(10);
        Assert.Equal((1, 0.8f), (Find(m_Races).Progress, Find(m_Overtakes).Progress));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_booked_though_the_answer_got_lost_as_the_game_closed_counts_once(bool isVideo)
    {
        LogIn();
        // Three videos are only asked for in the fifth week.
        for (var week = 0; isVideo && week < 4; week++)
        {
            m_Services.Time.Pass(TimeSpan.FromDays(7));
            LogIn();
        }

        if (isVideo) OnlineServicePF.BeginRewardedAd();
        m_Services.Host.Step(10 * 60);
        m_Services.LosesAnswers = true;
        if (isVideo) OnlineServicePF.InformCloudWatchRewardedAd(RewardType.Gift, null);
        else OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 3000, overtakes = 8 });
        m_Services.Host.Step(60);
        m_Services.StartGame();
        m_Services.LosesAnswers = false;
        OnlineServicePF.WelcomeDataReceived += () => MissionManager.Instance.Pull();
        m_Services.LogIn();
        m_Services.Host.Step(60);
        Assert.Equal((false, 0), (UnsentResults.AreWaiting, OnlineServicePF.CountUnsentVideos(RewardType.Gift, null)));
        Assert.Equal(1, Find(isVideo ? m_Videos : m_Races).GetBarData().Current);
    }

    [Fact]
    public void New_missions_are_only_asked_for_while_the_services_answer()
    {
        LogIn();
        m_Services.Time.Pass(TimeSpan.FromDays(1));
        OnlineServicePF.GetTime();
        m_Services.Host.Step(2);
        m_Services.Reachable = false;
        LookOn(30);
        Assert.InRange(m_Services.RequestsInVain, 1, 10);
        m_Services.Reachable = true;
        LookOn(10);
        Assert.InRange(MissionManager.Instance.DailiesTimeSecondsUntilReset, 0, TimeSpan.SecondsPerDay);

        void LookOn(int seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                MissionManager.Instance.Look();
                m_Services.Host.Step();
            }
        }
    }

    [Fact]
    public void A_level_is_done_with_its_last_hundredth_and_told_once()
    {
        LogIn();
        var (mission, told) = (Find(m_Overtakes), 0);
        MissionManager.Instance.OnMissionBecameClaimable += _ => told++;
        var seen = new[] { 0.3f, 0.2f, 0.99f, 0.5f, 0.995f, 0.4f }.Select(progress =>
        {
            mission.UpdateProgress(progress);
            return mission.Progress;
        });
        Assert.Equal([0.3f, 0.2f, 0.99f, 0.99f, 1, 1], seen);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Each_change_goes_up_once_however_many_events_tell_it()
    {
        LogIn();
        m_Services.Requests.Clear();
        Find(m_Overtakes).UpdateProgress(0.5f);
        for (var events = 0; events < 3; events++) MissionManager.Instance.FlushMissionProgressions();
        m_Services.Host.Step(10);
        Assert.Single(m_Services.Requests, request => request == "saveMissionProgressions");
    }

    private static Mission Find(MissionKey key) => MissionManager.Instance.GetMissions().First(mission => mission.GetKey() == key);

    private void LogIn()
    {
        m_Services.LogIn();
        MissionManager.Instance.Pull();
        m_Services.Host.Step(10);
    }
}
