using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>Comes down from above for a moment: a mission is done, and its reward waits in the garage.</summary>
public sealed class MissionNotifPanel : Element
{
    private const float HiddenY = 176;
    private const float PushedY = 11;
    private const float SlideSeconds = 0.3f;
    private const float ShownSeconds = 2;
    private const float SecondsWhenPushed = 1;
    private const float SecondsBetween = 0.5f;

    private readonly Element m_MainRect;
    private readonly Label m_TitleText;
    private readonly Label m_QuestText;
    private readonly Label m_RewardText;
    private Sequence? m_Sequence;
    private Sequence? m_CloseSequence;

    public MissionNotifPanel()
    {
        (Size, Shown) = (new Vector2(580, 104), false);
        Children =
        [
            m_MainRect = new Plate
            {
                IsGlass = true, Size = Size, Y = HiddenY,
                Children =
                [
                    new Plate
                    {
                        Anchor = Anchor.Left, X = 50, Size = new Vector2(60), Radius = 30, Color = Palette.Green,
                        Children = [new Image { Size = new Vector2(34), Icon = Icons.Check, Color = Palette.Ink }],
                    },
                    m_TitleText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(100, -16), Size = new Vector2(390, 30), FontSize = TextSize.Label,
                        Weight = FontWeight.SemiBold, Tracking = 0.06f, Color = Palette.Paper,
                    },
                    m_QuestText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(100, -46), Size = new Vector2(290, 42), FontSize = TextSize.Button, Weight = FontWeight.Bold,
                        GroupsDigits = true,
                    },
                    m_RewardText = new Label
                    {
                        Dock = Anchor.Right, Position = new Vector2(-76, -14), Size = new Vector2(110, 40), FontSize = TextSize.Button, Weight = FontWeight.Bold,
                        Align = TextAlign.Right, GroupsDigits = true,
                    },
                    new IconButton
                    {
                        Dock = Anchor.Right, X = -4, Size = new Vector2(Measure.Target), Icon = Icons.Close, IconShare = 0.36f, HasGlass = false,
                        Color = Palette.Paper, TakesFocus = false, OnClick = OnClosePressed,
                    },
                ],
            },
        ];
    }

    public bool IsOpen { get; private set; }

    /// <summary>Shows the mission. One that is on screen already makes room first; of several that wait, the last one comes.</summary>
    public void Show(IMission mission)
    {
        m_Sequence?.Kill();
        m_CloseSequence?.Kill();
        if (IsOpen)
        {
            m_MainRect.Y = PushedY;
            m_Sequence = new Sequence()
                .AppendInterval(SecondsWhenPushed).AppendCallback(() => ClosePanel(true))
                .AppendInterval(SecondsBetween).AppendCallback(() => Show(mission));
            return;
        }

        var (group, reward) = (mission.GetKey().MissionGroup, mission.GetReward());
        (Shown, IsOpen, m_MainRect.Y) = (true, true, HiddenY);
        (m_TitleText.Text, m_QuestText.Text, m_RewardText.Text) = (TitleOf(group), mission.Description, reward.Tell());
        Analytics.Instance.SendMissionCompleted(group, mission.GetKey().Id, reward.Coins, reward.Diamonds);
        m_Sequence = new Sequence()
            .Append(m_MainRect.MoveYTo(0, SlideSeconds))
            .AppendInterval(ShownSeconds).AppendCallback(() => ClosePanel(true));
    }

    public void ClosePanel(bool animate)
    {
        m_CloseSequence?.Kill();
        IsOpen = false;
        if (animate) m_CloseSequence = new Sequence().Append(m_MainRect.MoveYTo(HiddenY, SlideSeconds)).AppendCallback(() => Shown = false);
        else Shown = false;
    }

    private static string TitleOf(string group) => Localization.Localize(
        group switch
        {
            "DAILY_MISSIONS" => "ID_DailyQuest",
            "WEEKLY_MISSIONS" => "ID_WeeklyQuest",
            "ACHIEVEMENTS" => "ID_AchievementQuest",
            _ => group,
        }, GuiLocalize.CaseType.AllUpper);

    private void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        ClosePanel(false);
    }
}
