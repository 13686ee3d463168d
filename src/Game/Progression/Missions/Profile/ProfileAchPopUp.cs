using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>All that a player has achieved; a press on a badge tells what it took.</summary>
public sealed class ProfileAchPopUp : Element
{
    private const int Columns = 7;
    private const float RoomAround = 80;

    private static readonly Edges m_Margin = new(40, 114, 40, 40);

    private readonly Element m_MainPanel;
    private readonly IconButton m_CloseButton;
    private readonly Grid m_Content;
    private readonly TooltipItem m_TooltipItem;

    public ProfileAchPopUp()
    {
        ScrollView list;
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.82f), CatchesPointers = true },
            m_MainPanel = new Plate
            {
                Size = new Vector2(1152, 0), Color = new Color(38, 38, 41), CastsShadow = true, CatchesPointers = true,
                Children =
                [
                    new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(42, -30), Size = new Vector2(800, 60), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    }
                        .Localized("ID_AchievementQuest", GuiLocalize.CaseType.AllUpper),
                    m_CloseButton = new IconButton
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-16, -26), Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Close,
                        IconShare = 0.4f, OnClick = OnClosePressed,
                    },
                    list = new ScrollView
                    {
                        Anchor = Anchor.Fill, Margin = m_Margin, Content = m_Content = new Grid { Dock = Anchor.TopLeft, Columns = Columns, Spacing = 12 },
                    },
                    m_TooltipItem = new TooltipItem(),
                ],
            },
        ];
        list.Scrolled += m_TooltipItem.Close;
    }

    public required Action OnClose { private get; init; }

    public void InitPanel(IEnumerable<ProfileAchievementViewModel> achievements)
    {
        m_Content.Clear();
        foreach (var achievement in achievements)
        {
            var badge = m_Content.Add(new ProfileAchItem(achievement));
            badge.Clicked += () => OpenTooltip(badge);
        }
    }

    public void UpdatePanel(bool visible)
    {
        Shown = visible;
        m_TooltipItem.Close();
        if (!visible) return;
        m_MainPanel.Scale = Vector2.Zero;
        m_MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
        Focus.Suggest(m_CloseButton);
    }

    public void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        OnClose();
    }

    protected override void OnLateFrame() =>
        m_MainPanel.Size = m_MainPanel.Size with { Y = MathF.Min(m_Content.Size.Y + m_Margin.Down, Height - RoomAround) };

    /// <summary>Tells what the highest level reached has taken, or what the first one takes.</summary>
    private void OpenTooltip(ProfileAchItem badge)
    {
        var (kind, level) = (badge.Achievement.MissionType, badge.Achievement.Level);
        m_TooltipItem.OpenBelow(badge, MissionManager.Instance.GetAchievementDescription(kind, Math.Max(level - 1, 0)));
    }
}
