/*
 * Offers a player whose race was stopped a rewarded video to drive on, and ends the race if the
 * offer is declined or runs out. OpenPanel resets the panel and looks for a video; if there is
 * one, m_UntilCancel holds the cancel button back for a second, then CancelButtonComplete starts
 * the five seconds in m_Left. OnFrame runs both timers through HasPassed, where null means a timer
 * that stands still. Pressing the video button closes the panel and starts the video, while Cancel
 * closes it and shows an interstitial before the race is finished.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The offer after a fatal crash to continue for a video, or to end the race.</summary>
public sealed class RewardPanel : Element
{
    private const float CancelDelay = 1;
    private const float DecisionTime = 5;
    private const string ValueColor = "<color=yellow>";

    private bool m_AnimationActivated;
    private float? m_UntilCancel;
    private float? m_Left;

    public RewardPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.62f), CatchesPointers = true },
            TitleText = new Label
            {
                Y = 240, Size = new Vector2(1400, 130), FontSize = TextSize.Reward, Weight = FontWeight.ExtraBold, Leans = true,
                Align = TextAlign.Center,
            },
            ScoreText = Line(140, TextSize.MainButton),
            YourBestText = Line(82, TextSize.Row),
            FillImage = new Ring { Y = -34, Size = new Vector2(128), Stroke = 10 },
            TimeText = new Label
            {
                Y = -34, Size = new Vector2(100, 70), FontSize = TextSize.Title, Weight = FontWeight.ExtraBold,
                Align = TextAlign.Center,
            },
            RewardedButton = new MainButton { Y = -180, Size = new Vector2(560, 112), Icon = Icons.Video, OnClick = OnRewardedPressed }
                .Localized("ID_DriveOn", GuiLocalize.CaseType.AllUpper),
            RewardedDisabledImage = Line(-262, TextSize.Button).Localized("ID_NoVideoNow"),
            CancelButton = new Button
            {
                Y = -320, Size = new Vector2(300, 76), OnClick = OnCancelPressed,
                Children = [new Keycap { Text = "Esc", Anchor = Anchor.Bottom, Y = -18 }],
            }
                .Localized("ID_EndRace", GuiLocalize.CaseType.AllUpper),
        ];
    }

    public Label TitleText { get; }

    public Label ScoreText { get; }

    public Label YourBestText { get; }

    public Label TimeText { get; }

    public Ring FillImage { get; }

    public Button CancelButton { get; }

    public MainButton RewardedButton { get; }

    /// <summary>
    /// A line of text despite its name, shown only while no video is available.
    /// </summary>
    public Element RewardedDisabledImage { get; }

    /// <summary>
    /// Lays out a text with colors while the race is loading, since the first one would delay the picture that asks the player.
    /// </summary>
    public static void Rehearse() => Texts.Lay($"{ValueColor}0", new TextFormat(TextSize.Row));

    public void OpenPanel()
    {
        Shown = true;
        // Lets CheckRewardedButtonCondition, called below, start the delay afresh for this offer.
        m_AnimationActivated = false;
        CancelButton.Shown = TimeText.Shown = FillImage.Shown = false;
        KillAnimations();
        ScoreText.Shown = YourBestText.Shown = !GameManager.IsChallenge;
        TitleText.Text = Localization.Localize(GameManager.IsChallenge ? "ID_TimeUp" : "ID_Crashed", GuiLocalize.CaseType.AllUpper);
        ScoreText.Text = WithValue("ID_ScoreResult", Points(GameManager.Instance?.Score ?? 0));
        YourBestText.Text = WithValue("ID_YourBest", "-");
        ReportOffer();
        CheckRewardedButtonCondition();
        Focus.Suggest(RewardedButton);
        // Who is still pressing for nitro asks for no video.
        HastyPresses.Ignore();
    }

    public void ClosePanel()
    {
        KillAnimations();
        // OpenPanel doesn't clear the countdown, so it has to stop here, or the next offer would
        // open with the rest of this one.
        m_Left = null;
        Shown = false;
    }

    public void OnRewardedPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // Closing first stops the countdown, which could otherwise cancel the offer after the
        // player accepted it.
        ClosePanel();
        // Asked again because the button's state is renewed only every tenth frame and the video
        // may have gone since. In that case the race ends without an interstitial.
        if (AdManager.Instance.IsRewardedVideoAvailable())
            AdManager.Instance.ShowRewardedVideo(GameManager.IsChallenge ? RewardType.ContinueChallenge : RewardType.ContinueEndless);
        else
            EndRace();
    }

    public void OnCancelPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        Cancel();
    }

    public void CheckRewardedButtonCondition()
    {
        var isAvailable = AdManager.Instance.IsRewardedVideoAvailable();
        RewardedDisabledImage.Shown = !isAvailable;
        if (!isAvailable)
        {
            // The delay only holds back the cancel button, which is needed at once when there is
            // no video to choose.
            KillAnimations();
            RewardedButton.Usable = false;
            CancelButton.Shown = true;
        }
        else if (!m_AnimationActivated)
        {
            // The check repeats every tenth frame. Without this flag each one would set the delay
            // back to a full second, and at usual frame rates it would never run out.
            m_AnimationActivated = true;
            RewardedButton.Usable = true;
            m_UntilCancel = CancelDelay;
        }

        // Repeated with each check, so a score that arrives late still replaces the dash from
        // OpenPanel. With no score above 0 the dash stays.
        if (OnlineServicePF.EndlessLeaderboard.MyStats.Score is > 0 and var best) YourBestText.Text = WithValue("ID_YourBest", Points(best));
    }

    public void CancelButtonComplete()
    {
        CancelButton.Shown = TimeText.Shown = FillImage.Shown = true;
        m_Left = DecisionTime;
        // Written here so that it makes no tick, since the next number follows after only half a second.
        TimeText.Text = $"{DecisionTime:0}";
    }

    /// <summary>Lets the offer wait for a player who can't answer now.</summary>
    public void StopClock()
    {
        // m_AnimationActivated is left as it is, so once the delay has been started for this
        // offer, later checks don't start the clock again.
        KillAnimations();
        m_Left = null;
        CancelButton.Shown = true;
        TimeText.Shown = FillImage.Shown = false;
    }

    /// <summary>
    /// Stops only the delay before the cancel button. Whoever must also stop the countdown clears
    /// m_Left, as ClosePanel and StopClock do.
    /// </summary>
    public void KillAnimations() => m_UntilCancel = null;

    protected override void OnFrame()
    {
        // The player decides when back from the other window.
        if (!Input.HasFocus) return;
        if (Clock.Frame % 10 == 0) CheckRewardedButtonCondition();
        // The delay goes first because its end sets m_Left, which then starts to run in the same
        // frame.
        if (HasPassed(ref m_UntilCancel)) CancelButtonComplete();
        if (HasPassed(ref m_Left)) Cancel();
        if (m_Left is not { } left) return;
        // Rounded to the nearest second: 4.6 shows 5 and 4.4 shows 4. The last half second shows
        // 0, and each change of the number ticks once.
        var second = $"{MathF.Round(left):0}";
        if (TimeText.Text != second) SoundManager.Instance.Play(MenuSound.Tick);
        TimeText.Text = second;
        FillImage.Value = left / DecisionTime;
    }

    /// <summary>Counts frames, not time, since the player can't decide while the window is minimised.</summary>
    private static bool HasPassed(ref float? seconds)
    {
        if (seconds is not { } left) return false;
        // Becomes null once the rest is no longer than the frame, so true is returned just once
        // per start: with 0.01 left and a frame of 0.016 the timer ends now, and the next call
        // returns false.
        seconds = left > Clock.RealDelta ? left - Clock.RealDelta : null;
        return seconds == null;
    }

    private void Cancel()
    {
        ClosePanel();
        AdManager.Instance.ShowInterstitial(then: EndRace);
    }

    private static void EndRace() => GameManager.Instance?.FinishGame();

    private static string WithValue(string key, string value) =>
        Localization.Localize(key, GuiLocalize.CaseType.AllUpper).Fill(ValueColor + value);

    private static string Points(int points) => Localization.Localize("ID_PointsX").Fill(points);

    private static Label Line(float y, float size) => new()
    {
        Y = y, Size = new Vector2(1200, 60), FontSize = size, Weight = FontWeight.Bold, Align = TextAlign.Center, GroupsDigits = true,
    };

    private static void ReportOffer()
    {
        // Reports only while the tutorial stands at its Continue step. Moving the step on below
        // keeps later offers from being reported again.
        if (!Config.Instance.GetSoftTutorialActive() || Registry.SoftTutorialStep != SoftTutorialStep.Continue || Registry.TutorialShown) return;
        Analytics.Instance.SendFunnelEventV3(GameManager.IsChallenge ? FunnelEventV3.challenge_race_continue : FunnelEventV3.endless_race_continue);
        Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
    }
}
