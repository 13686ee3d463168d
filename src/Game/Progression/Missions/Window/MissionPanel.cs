using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>
/// The garage's drawer of missions: those of today, those of this week, and the achievements. It is only as high as its rows, so
/// that the car stays in sight.
/// </summary>
public sealed class MissionPanel : Element
{
    public const float OpenWidth = 620;

    /// <summary>Where the rows begin, below the headers.</summary>
    public const float ListTop = 93;

    private const float Top = 116;
    private const float RoomBelow = 176;
    private const float ListEnd = 8;
    private const float SoftEndHeight = 90;
    private const float SlideSeconds = 0.3f;

    private readonly Element m_Sheet;
    private readonly Element m_SoftEnd;
    private readonly MissionList[] m_Lists;
    private int m_CurrentTabIndex;
    private Sequence? m_Sequence;

    public MissionPanel()
    {
        (Dock, Position, Size) = (Anchor.TopRight, new Vector2(OpenWidth, -Top), new Vector2(OpenWidth, ListTop));
        m_Lists = [DailyQuestPanel = new DailyQuestPanel(), WeeklyQuestPanel = new WeeklyQuestPanel(), AchievementPanel = new AchievementPanel()];
        MissionTabs = [CreateTab(0, "ID_Today"), CreateTab(1, "ID_Weekly"), CreateTab(2, "ID_AchievementQuest")];
        Children =
        [
            m_Sheet = new Element
            {
                Anchor = Anchor.Fill, Shown = false,
                Children =
                [
                    new Image { Anchor = Anchor.Fill, Color = Palette.Panel.WithAlpha(0.94f), CatchesPointers = true },
                    .. m_Lists,
                    m_SoftEnd = new Scrim
                    {
                        Dock = Anchor.AlongBottom, Size = new Vector2(0, SoftEndHeight), Top = Palette.Panel.WithAlpha(0), Bottom = Palette.Panel,
                    },
                    .. MissionTabs,
                ],
            },
            CloseHandle = new MissionHandle { Anchor = Anchor.TopLeft, Pivot = Vector2.One, OnClick = OnClosePressed },
        ];
    }

    public MissionHandle CloseHandle { get; }

    public IReadOnlyList<MissionTab> MissionTabs { get; }

    public DailyQuestPanel DailyQuestPanel { get; }

    public WeeklyQuestPanel WeeklyQuestPanel { get; }

    public AchievementPanel AchievementPanel { get; }

    public bool Closed { get; private set; } = true;

    /// <summary>What leads to the next reward from here: the handle, the header of its page, or the button that pays.</summary>
    public Element? WayToReward => Closed
        ? CloseHandle
        : m_Lists[m_CurrentTabIndex].FirstClaimable?.ClaimButton ?? (Element?)MissionTabs.FirstOrDefault(tab => tab.HasReward);

    /// <summary>Whether any mission waits for its reward to be collected.</summary>
    public static bool CheckIsComplete() => MissionManager.Instance.GetDisplayableMissions().Exists(mission => mission.CanCompleteLevel);

    /// <summary>Takes over the missions that there are now, and how far they are.</summary>
    public void UpdatePanel()
    {
        foreach (var list in m_Lists) list.UpdatePanel();
    }

    public void OnClosePressed()
    {
        var wasClosed = Closed;
        OpenClosePanel();
        SoundManager.Instance.PlayButtonClick();
        // While it slides a second press does nothing.
        if (wasClosed && !Closed) Analytics.Instance.SendTappedEvent("mission");
    }

    /// <summary>
    /// Pulls the window out at today's missions, unless a reward waits only on another page, or pushes it back; nothing while it moves.
    /// </summary>
    public void OpenClosePanel()
    {
        if (m_Sequence is { IsPlaying: true }) return;
        Closed = !Closed;
        m_Sheet.Shown = true;
        // All use the same corner of the screen, and the offer would shine through the tabs.
        var ui = IngarageUI.Instance!;
        ui.CustomizationPanel.Shown = ui.SpecialOfferPanel.Shown = Closed;
        UpdateMissionExclamation(false);
        m_Sequence = new Sequence()
            .Append(this.MoveXTo(Closed ? OpenWidth : 0, SlideSeconds).With(Ease.InSine))
            .Join(CloseHandle.Pull(!Closed))
            .AppendCallback(() => m_Sheet.Shown = !Closed);
        if (Closed) return;
        // Speeds may be told in another unit by now.
        UpdatePanel();
        OpenPanel(Math.Max(0, Array.FindIndex(m_Lists, list => list.FirstClaimable != null)));
    }

    /// <summary>Puts the window away at once, for another screen.</summary>
    public void ClosePanel()
    {
        if (Closed) return;
        m_Sequence?.Complete();
        OpenClosePanel();
        m_Sequence?.Complete();
    }

    /// <summary>Marks on the handle that a reward waits; the open window tells it by itself.</summary>
    public void UpdateMissionExclamation(bool animate) => CloseHandle.ExclamationMark.Beat(animate && Closed);

    public void OnTabClick(int tabType)
    {
        if (tabType == m_CurrentTabIndex) return;
        OpenPanel(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    /// <summary>With keys the player goes from reward to reward, and after the last one to the next race.</summary>
    public void LeadOn()
    {
        if (!Closed) Focus.Suggest(WayToReward ?? IngarageUI.Instance!.BottomPanel.NextButton);
    }

    protected override void OnLateFrame()
    {
        if (!m_Sheet.Shown || Parent is not { } parent) return;
        var list = m_Lists[m_CurrentTabIndex];
        Size = Size with { Y = MathF.Min(ListTop + list.NeededHeight + ListEnd, parent.Height - Top - RoomBelow) };
        m_SoftEnd.Shown = list.Offset.Y < list.MostOffset.Y - 1;
    }

    private void OpenPanel(int tabType)
    {
        m_CurrentTabIndex = tabType;
        for (var i = 0; i < m_Lists.Length; i++)
        {
            MissionTabs[i].Chosen = i == tabType;
            if (i == tabType) m_Lists[i].OpenPanel();
            else m_Lists[i].ClosePanel();
        }

        // While a claim is being sent, keep the focus here, so that keys don't reach another screen.
        Focus.Suggest(MissionTabs[tabType]);
        if (m_Lists[tabType].FirstClaimable is { } next) Focus.Suggest(next.ClaimButton);
    }

    private MissionTab CreateTab(int place, string key) => new(key, m_Lists[place])
    {
        Dock = Anchor.TopLeft, X = place * OpenWidth / m_Lists.Length, OnClick = () => OnTabClick(place),
    };
}
