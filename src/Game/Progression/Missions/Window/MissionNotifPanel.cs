using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>Comes down from above for a moment: a mission is done, and its reward waits in the garage.</summary>
public sealed class MissionNotifPanel : SlidingBanner
{
    private readonly Label m_TitleText;
    private readonly Label m_QuestText;
    private readonly Label m_RewardText;

    public MissionNotifPanel() : base(new Vector2(580, 104), shownSeconds: 2, isGlass: true) =>
        Fill(
            new Plate
            {
                Anchor = Anchor.Left, X = 50, Size = new Vector2(60), Radius = 30, Color = Palette.Green,
                Children = [new Image { Size = new Vector2(34), Icon = Icons.Check, Color = Palette.Ink }],
            },
            m_TitleText = new Heading { Dock = Anchor.TopLeft, Position = new Vector2(100, -16), Size = new Vector2(390, 30) },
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
            });

    public void Show(IMission mission) => Slide(() =>
    {
        var (group, reward) = (mission.GetKey().MissionGroup, mission.GetReward());
        (m_TitleText.Text, m_QuestText.Text, m_RewardText.Text) = (TitleOf(group), mission.Description, reward.Tell());
        Analytics.Instance.SendMissionCompleted(group, mission.GetKey().Id, reward.Coins, reward.Diamonds);
    });

    private static string TitleOf(string group) => Localization.Localize(
        group switch
        {
            MissionGroups.Dailies => "ID_DailyQuest",
            MissionGroups.Weeklies => "ID_WeeklyQuest",
            MissionGroups.Achievements => "ID_AchievementQuest",
            _ => group,
        }, GuiLocalize.CaseType.AllUpper);

    private void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        ClosePanel(false);
    }
}
