/*
 * Shows rewarded videos against hosted services and checks that each reward arrives exactly once,
 * or is openly refused. AdManager runs the video and reports it, OnlineServicePF holds the
 * resulting fuel and counts, and both advance only with the frames that Wait steps. The
 * constructor has already logged in and initialized AdManager, so a test that calls StartGame has
 * to repeat what it needs of that. Connections are broken through Reachable and LosesAnswers, and
 * a reward that comes twice would show as 30 units of fuel instead of 25.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Rewarded videos with real services.</summary>
public sealed class VideoTests : IDisposable
{
    private readonly RunningServices m_Services = new();

    public VideoTests()
    {
        m_Services.LogIn();
        AdManager.Instance.Init();
    }

    public void Dispose() => m_Services.Dispose();

    /// <summary>
    /// The break starts with the video or six seconds into it, and lasts three or five seconds.
    /// With true the requests still arrive and only their answers are lost, so a repeated request
    /// must not be counted again.
    /// </summary>
    [Theory]
    [InlineData(0, 3, false)]
    [InlineData(0, 3, true)]
    [InlineData(0, 5, false)]
    [InlineData(6, 3, false)]
    [InlineData(6, 3, true)]
    public void What_a_video_earned_comes_once_though_the_connection_broke(int second, int seconds, bool onlyAnswersGetLost)
    {
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        Wait(second);
        (m_Services.Reachable, m_Services.LosesAnswers) = (onlyAnswersGetLost, onlyAnswersGetLost);
        Wait(seconds);
        (m_Services.Reachable, m_Services.LosesAnswers) = (true, false);
        Wait(30);
        Assert.Equal(25, OnlineServicePF.Fuel.CurrentFuel);
        Assert.Equal(1, OnlineServicePF.RewardedAdCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_video_earned_comes_once_though_the_game_ended_before_the_connection_was_back(bool onlyAnswersGetLost)
    {
        (m_Services.Reachable, m_Services.LosesAnswers) = (onlyAnswersGetLost, onlyAnswersGetLost);
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        // Twelve seconds are enough for the video to end and its report to fail, so the reward is
        // still open when ExpectFuelOnce restarts the game.
        Wait(12);
        (m_Services.Reachable, m_Services.LosesAnswers) = (true, false);
        ExpectFuelOnce();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Fuel_comes_once_though_the_game_ended_between_the_videos_report_and_its_arrival(bool onlyAnswerGetsLost)
    {
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        // Called with the name of the function at hand, and sets the flag anew each time. One case
        // loses the answers to buyFuel only, the other cuts the connection at the video's report.
        m_Services.Meanwhile = function =>
        {
            if (onlyAnswerGetsLost) m_Services.LosesAnswers = function == "buyFuel";
            else m_Services.Reachable = function != "watchedRewardedAd";
        };
        Wait(12);
        // Has to go before the flags are reset, or the next request would break the connection
        // again.
        m_Services.Meanwhile = null;
        (m_Services.Reachable, m_Services.LosesAnswers) = (true, false);
        ExpectFuelOnce();
    }

    [Fact]
    public void What_a_video_earned_comes_though_another_account_was_opened_before_the_connection_was_back()
    {
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        m_Services.Reachable = false;
        Wait(12);
        m_Services.Reachable = true;
        // The array is built before the first round, so its second entry holds the own secret
        // although the loop overwrites m_Services.Secret.
        foreach (var (secret, fuel) in new[] { ("the secret of another account", 20), (m_Services.Secret, 25) })
        {
            m_Services.Secret = secret;
            m_Services.LogIn();
            Wait(30);
            Assert.Equal(fuel, OnlineServicePF.Fuel.CurrentFuel);
        }
    }

    [Fact]
    public void A_limit_of_no_videos_a_day_holds_once_it_is_known()
    {
        Assert.IsType<RewardedAdModel.CanWatch>(OnlineServicePF.RewardedAdModel.GetStatus());
        // Until these numbers arrive the model lets the player watch. Afterwards the limit of zero
        // must hold even though no video has been watched.
        OnlineServicePF.RewardedAdModel.Parse(new RewardedAdDto(OnlineServicePF.ServerTimeSecondsSinceEpoch, 0, 0));
        Assert.IsType<RewardedAdModel.OnCooldown>(OnlineServicePF.RewardedAdModel.GetStatus());
    }

    [Fact]
    public void Nobody_watches_in_vain_what_the_services_will_not_count()
    {
        m_Services.Reachable = false;
        // None of the ten videos reaches the services, so the game has to count them itself. Each
        // must still be allowed, and the next one not.
        for (var i = 0; i < 10; i++)
        {
            Assert.IsType<RewardedAdModel.CanWatch>(OnlineServicePF.RewardedAdModel.GetStatus());
            AdManager.Instance.ShowRewardedVideo(RewardType.RewardedItemUnlock, "G6");
            Wait(12);
        }

        Assert.IsType<RewardedAdModel.OnCooldown>(OnlineServicePF.RewardedAdModel.GetStatus());
    }

    [Fact]
    public void A_video_that_was_watched_before_the_login_counts_with_it()
    {
        // Ends the login made by the constructor, so that the video is watched by a game that has
        // no session yet.
        m_Services.StartGame();
        m_Services.Reachable = false;
        AdManager.Instance.Init();
        var refusals = 0;
        AdManager.Instance.RewardRefused += () => refusals++;
        AdManager.Instance.ShowRewardedVideo(RewardType.Gift);
        Wait(8);
        m_Services.Reachable = true;
        m_Services.LogIn();
        Wait(12);
        // The video ended before the login, so its report had to wait for the session instead of
        // being treated as refused.
        Assert.Equal((0, 1), (refusals, OnlineServicePF.RewardedAdCount));
    }

    [Fact]
    public void Videos_that_were_skipped_delay_no_reward()
    {
        for (var i = 0; i < 5; i++)
        {
            AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
            m_Services.Host.Step(150);
            // The keys must come in this order to leave the video, which the next line confirms.
            foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.Left, Key.Enter]) m_Services.Host.Press(key);
            Assert.False(AdManager.Instance.IsShowing);
        }

        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        // Much shorter than the waits after a broken connection: five skipped videos must not have
        // built up a delay.
        Wait(8);
        Assert.Equal(25, OnlineServicePF.Fuel.CurrentFuel);
    }

    [Fact]
    public void Who_watched_a_video_for_what_the_services_then_refuse_is_told_and_may_try_again()
    {
        var (refusals, retries) = (0, 0);
        AdManager.Instance.RewardRefused += () => refusals++;
        // It isn't completed.
        AdManager.Instance.ShowRewardedVideo(RewardType.MissionRestart, new MissionKey(11, MissionGroups.Dailies), callIfSkipped: () => retries++);
        Wait(12);
        // The callback for skipped videos also runs on a refusal, so the caller can offer the
        // video again.
        Assert.Equal((1, 1), (refusals, retries));
    }

    [Fact]
    public void Everything_beneath_a_video_stands_still_and_is_silent()
    {
        // A horn is sounding first, so the silence checked below is caused by the video.
        SoundManager.Instance.PlayHornSound(HornRepository.Instance.DefaultHorn!);
        AdManager.Instance.ShowRewardedVideo(RewardType.Gift);
        m_Services.Host.Step(2);
        Assert.False(SoundManager.Instance.IsAudioSourcePlaying());
        Wait(1);
        // Read one second into the video. After 60 more frames the clock must show the same time.
        var now = Clock.Now;
        Wait(1);
        Assert.Equal((now, true), (Clock.Now, Mixer.Paused));
        Wait(6);
        Assert.False(AdManager.Instance.IsShowing);
        Assert.Equal((1, false), (Clock.Scale, Mixer.Paused));
    }

    /// <summary>
    /// Turns seconds into frames, at 60 a second.
    /// </summary>
    private void Wait(int seconds) => m_Services.Host.Step(60 * seconds);

    /// <summary>
    /// Restarts the game twice. The first run must deliver the open reward, and the second must not
    /// deliver it again: 20 + 5 = 25 units and one counted video both times.
    /// </summary>
    private void ExpectFuelOnce()
    {
        for (var start = 0; start < 2; start++)
        {
            m_Services.StartGame();
            m_Services.LogIn();
            Wait(12);
            Assert.Equal((25, 1), (OnlineServicePF.Fuel.CurrentFuel, OnlineServicePF.RewardedAdCount));
        }
    }
}
