using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Menus;

/// <summary>A banner for a completed mission, whose reward can be claimed in the garage.</summary>
public sealed class MissionNotifPanel : SlidingBanner
{
    private const float TextLeft = 70;
    private const float TextWidth = 284;

    private readonly Label m_TitleText;
    private readonly Label m_QuestText;
    private readonly Label m_RewardText;

    public MissionNotifPanel() : base(new Vector2(400, 88), shownSeconds: 2, isGlass: true) =>
        Fill(
            new Plate
            {
                Anchor = Anchor.Left, X = 36, Size = new Vector2(44), Radius = 22, Color = Palette.Green,
                Children = [new Image { Size = new Vector2(26), Icon = Icons.Check, Color = Palette.Ink }],
            },
            m_TitleText = new Heading { Dock = Anchor.TopLeft, Position = new Vector2(TextLeft, -8), Size = new Vector2(194, 26) },
            m_RewardText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(TextLeft + 196, -8), Size = new Vector2(TextWidth - 196, 26), FontSize = TextSize.Label,
                Weight = FontWeight.Bold, Align = TextAlign.Right, GroupsDigits = true,
            },
            m_QuestText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(TextLeft, -34), Size = new Vector2(TextWidth, 48), FontSize = TextSize.Label,
                Weight = FontWeight.Bold, Wraps = true, MaxLines = 2, GroupsDigits = true,
            },
            new IconButton
            {
                Dock = Anchor.Right, Size = new Vector2(48, Measure.Target), Icon = Icons.Close, IconShare = 0.4f, HasGlass = false,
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
