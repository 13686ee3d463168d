using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>All achievements of a player; a press on a badge shows what it was for.</summary>
public sealed class ProfileAchPopUp : Popup
{
    private const int Columns = 6;

    private readonly Grid m_Content;
    private readonly TooltipItem m_TooltipItem;

    public ProfileAchPopUp() : base(Window(1152, 724))
    {
        ScrollView list;
        Fill(
            CreateTitle("ID_AchievementQuest"), CreateCloseButton(),
            list = new ScrollView
            {
                Anchor = Anchor.Fill, Margin = new Edges(40, 114, 40, 40),
                Content = m_Content = new Grid { Dock = Anchor.TopLeft, Columns = Columns, Spacing = 12 },
            },
            m_TooltipItem = new TooltipItem());
        list.Scrolled += m_TooltipItem.Close;
    }

    public void InitPanel(IEnumerable<ProfileAchievementViewModel> achievements)
    {
        m_Content.Clear();
        foreach (var achievement in achievements)
        {
            var badge = m_Content.Add(new ProfileAchItem(achievement));
            badge.Clicked += () => OpenTooltip(badge);
        }
    }

    protected override void OnOpened() => m_TooltipItem.Close();

    /// <summary>Shows the task of the highest reached level, or that of the first one.</summary>
    private void OpenTooltip(ProfileAchItem badge)
    {
        var (kind, level) = (badge.Achievement.MissionType, badge.Achievement.Level);
        m_TooltipItem.OpenBelow(badge, MissionManager.Instance.GetAchievementDescription(kind, Math.Max(level - 1, 0)));
    }
}
