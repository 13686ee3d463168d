using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>
/// A mission in the window, with its task, progress, reward and one button. While a claim is being sent, the row is hidden.
/// </summary>
public sealed class QuestItem : Element
{
    private const float FadeSeconds = 0.12f;
    private const float SlideSeconds = 0.2f;

    private static readonly Color m_BarOpen = new(78, 181, 245);
    private static readonly Color m_BarFull = new(112, 244, 122);
    private static readonly Color m_InProgress = new(255, 219, 54);
    private static readonly Color m_Complete = new(0, 237, 54);
    private static readonly Color m_Restartable = new(79, 110, 248);

    private readonly QuestLayout m_Layout;
    private readonly Plate m_Frame;
    private readonly Image m_HeaderBG;
    private readonly AchievementSign m_AchievementIcon;
    private readonly Label m_TitleText;
    private readonly Label m_QuestText;
    private readonly Label m_ProgressText;
    private readonly ProgressBar m_ProgressBar;
    private readonly Label m_RewardText;
    private readonly Button m_GoButton;
    private readonly RestartButton m_AdButton;
    private readonly Image m_Tick;
    private IMission m_Mission;
    private Tween? m_Slide;
    private Tween? m_Fade;
    private Tween? m_Shake;

    public QuestItem(IMission mission)
    {
        m_Mission = mission;
        var isAchievement = mission.GetKey().MissionGroup == MissionGroups.Achievements;
        m_Layout = isAchievement ? QuestLayout.Achievement : QuestLayout.Short;
        (Dock, Size) = (Anchor.TopLeft, new Vector2(MissionPanel.OpenWidth, m_Layout.Height));
        Children =
        [
            m_Frame = new Plate { Anchor = Anchor.Fill, Margin = new Edges(12, 4) },
            m_HeaderBG = new Image { Dock = Anchor.Left, X = 12, Size = new Vector2(6, m_Layout.Height - 44), Radius = 3 },
            m_AchievementIcon = new AchievementSign { Dock = Anchor.TopLeft, Position = new Vector2(26, -18), Shown = isAchievement },
            m_TitleText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(124, -12), Size = new Vector2(330, 34), FontSize = TextSize.Button,
                Weight = FontWeight.Bold, Shown = isAchievement,
            },
            m_QuestText = new Label
            {
                Wraps = true, MaxLines = 2, FontSize = m_Layout.FontSize, AlignDown = isAchievement ? 0 : 0.5f, GroupsDigits = true,
                Weight = isAchievement ? FontWeight.Medium : FontWeight.SemiBold,
            }
                .At(m_Layout.Text),
            m_ProgressBar = new ProgressBar().At(m_Layout.Bar),
            m_ProgressText = new Label
            {
                FontSize = TextSize.Label, Weight = FontWeight.Bold, GroupsDigits = true, Align = TextAlign.Right, Color = Palette.Paper,
            }
                .At(m_Layout.Count),
            m_RewardText = new Label
            {
                FontSize = TextSize.Button, Weight = FontWeight.Bold, GroupsDigits = true, Align = TextAlign.Center,
            }
                .At(m_Layout.Reward),
            ClaimButton = new GainButton { OnClick = OnClaimClicked }.At(m_Layout.Button),
            m_GoButton = new Button { OnClick = OnGoClicked }.At(m_Layout.Button),
            m_AdButton = new RestartButton { OnClick = OnAdClicked }.At(m_Layout.Restart),
            m_Tick = new Image { Icon = Icons.Check, Color = Palette.Green }.At(m_Layout.Tick),
        ];
        UpdatePanel(mission);
    }

    /// <summary>Called after a claim, to update the list.</summary>
    public required Action OnClaimed { private get; init; }

    public GainButton ClaimButton { get; }

    public MissionKey Key => m_Mission.GetKey();

    public bool IsClaimable => ClaimButton.Shown && !IsAway;

    /// <summary>Whether the row is hidden during a claim, so that it can't be pressed twice.</summary>
    private bool IsAway
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Reachable = !value;
            m_Fade?.Kill();
            // A quick answer comes before it has faded away.
            if (!value) Alpha = 0;
            m_Fade = this.FadeTo(value ? 0 : 1, FadeSeconds);
        }
    }

    /// <summary>Updates the row with the mission's state, or with the mission that replaced it under the same key.</summary>
    public void UpdatePanel(IMission mission)
    {
        m_Mission = mission;
        IsAway = MissionManager.Instance.IsBeingClaimed(mission);
        if (IsAway) return;
        if (m_TitleText.Shown) m_TitleText.Text = mission.Title;
        m_QuestText.Text = mission.Description;
        ClaimButton.Text = Localization.Localize("ID_Claim", GuiLocalize.CaseType.AllUpper);
        var hasOnlyTip = IngarageUI.Instance?.HasOnlyTipFor(mission.GetGoToInfo()) == true;
        m_GoButton.Text = hasOnlyTip ? "" : Localization.Localize("ID_GoThere", GuiLocalize.CaseType.AllUpper);
        m_GoButton.Icon = hasOnlyTip ? Icons.Info : null;
        m_AchievementIcon.Picture = ResourceManager.Instance.GetIcon(mission.IconId);
        (m_AchievementIcon.Level, m_AchievementIcon.MostLevels) = (mission.Level, mission.MissionMaxLevel);
        ShowProgress(mission.GetBarData());
        ShowState(mission);
    }

    /// <summary>Moves to a position in the list, measured from the top. After a claim it appears there, instead of crossing other rows.</summary>
    public void MoveTo(float place)
    {
        if (m_Slide is not { IsPlaying: true } && Y == -place) return;
        m_Slide?.Kill();
        if (Alpha == 0) Y = -place;
        else m_Slide = this.MoveYTo(-place, SlideSeconds).With(Ease.OutCubic);
    }

    private void ShowProgress(UIMissionBarData bar)
    {
        m_ProgressText.Text = $"<color=#86FF73>{bar.Current}</color>/{bar.Max}";
        m_ProgressBar.Value = bar.Max > 0 ? (float)bar.Current / bar.Max : 0;
        var place = m_Layout.Bar;
        m_ProgressBar.At(place with { Width = place.Width - m_ProgressText.TextExtent.X - 16 });
    }

    private void ShowState(IMission mission)
    {
        var isClaimable = mission.CanCompleteLevel;
        var isRestartable = mission is { IsCompleted: true, CanRestartWithRewardedAd: true };
        var isDone = mission.IsCompleted && !isRestartable;
        ClaimButton.Shown = isClaimable;
        m_GoButton.Shown = !isClaimable && !mission.IsCompleted && IngarageUI.Instance is { Tutorial.IsAtMission: false } ui
            && ui.KnowsWayTo(mission.GetGoToInfo());
        m_AdButton.Shown = isRestartable;
        if (!isRestartable) m_AdButton.Usable = true;
        m_Tick.Shown = isDone;
        m_ProgressBar.Shown = m_ProgressText.Shown = !isDone;
        m_ProgressBar.Color = isClaimable || isRestartable ? m_BarFull : m_BarOpen;
        m_HeaderBG.Color = isRestartable ? m_Restartable : isClaimable || isDone ? m_Complete : m_InProgress;
        m_Frame.Color = Palette.Chalk.WithAlpha(isClaimable ? 0.15f : 0.07f);
        m_Frame.FrameColor = mission.FrameType == MissionFrameType.Big ? Palette.Paper : Color.Clear;
        // Without the bar, the short text is level with what stands beside it.
        m_QuestText.Y = isDone && m_Layout == QuestLayout.Short ? -m_Layout.Height / 2 : -m_Layout.Text.Center.Y;
        m_QuestText.Color = isDone || m_Layout == QuestLayout.Achievement ? Palette.Paper : Palette.Chalk;
        m_RewardText.At(isRestartable ? m_Layout.Button : m_Layout.Reward);
        m_RewardText.Color = isDone ? Palette.Ash : Palette.Chalk;
        m_RewardText.Text = isDone ? Localization.Localize("ID_Claimed") : mission.GetReward().Tell();
    }

    private void OnClaimClicked()
    {
        SoundManager.Instance.PlayButtonClick();
        var from = ClaimButton.CanvasPosition;
        m_Mission.CompleteLevel(paid => OnGranted(new MissionReward(paid.RewardType, paid.RewardAmount), from), OnRefused);
        if (Alive) UpdatePanel(m_Mission);
    }

    /// <summary>Shows the reward. By now this mission may have been replaced, or the player may have left for a race.</summary>
    private void OnGranted(MissionReward reward, Vector2 from)
    {
        var key = m_Mission.GetKey();
        Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.Mission, reward.Coins, reward.Diamonds, false);
        Analytics.Instance.SendMissionClaimed(key.MissionGroup, key.Id, reward.Coins, reward.Diamonds);
        if (IngarageUI.Instance is not { } ui) return;
        ui.Animate(reward.Coins > 0 ? AnimationCurrencyType.Cash : AnimationCurrencyType.Diamond, from, reward.RewardAmount);
        ui.Tutorial.OnMissionClaimed();
        OnClaimed();
    }

    private void OnRefused()
    {
        if (!Alive) return;
        UpdatePanel(m_Mission);
        // Another one would begin and end where this one has moved the row to.
        if (m_Shake is not { IsPlaying: true }) m_Shake = this.MoveBy(new Vector2(14, 0), 0.05f).Loop(6, LoopKind.Yoyo);
    }

    private void OnGoClicked()
    {
        SoundManager.Instance.PlayButtonClick();
        // Keys go on from here after a tip. Otherwise the list would scroll back to its first reward.
        Focus.Suggest(m_GoButton);
        IngarageUI.Instance!.GoMissionAction(m_Mission.GetGoToInfo());
    }

    private void OnAdClicked()
    {
        if (!AdManager.Instance.IsRewardedVideoAvailable()) return;
        SoundManager.Instance.PlayButtonClick();
        // The one that was watched on an earlier visit restarts the mission as soon as the services hear of it.
        if (OnlineServicePF.CountUnsentVideos(RewardType.MissionRestart, m_Mission.GetKey()) > 0)
        {
            IngarageUI.Instance!.TellHindrance();
            return;
        }

        // Only once, although the mission restarts when the services have answered.
        m_AdButton.Usable = false;
        AdManager.Instance.ShowRewardedVideo(RewardType.MissionRestart, m_Mission.GetKey(), callIfSkipped: () => m_AdButton.Usable = true);
    }
}
