using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>
/// The garage's window of daily missions, weekly missions and achievements. It is only as high as its rows, so that the car stays
/// visible.
/// </summary>
public sealed class MissionPanel : Element
{
    public const float OpenWidth = 620;

    /// <summary>The top of the rows, below the tabs.</summary>
    public const float ListTop = 106;

    private const float Top = 116;
    private const float RoomBelow = 176;
    private const float ListEnd = 8;
    private const float SoftEndHeight = 90;
    private const float SlideSeconds = 0.3f;

    private readonly Element m_Sheet;
    private readonly Element m_SoftEnd;
    private readonly MissionList[] m_Lists;
    private readonly FocusMemory m_FocusMemory = new();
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

    /// <summary>The element to press next on the way to a reward: the handle, a tab or a claim button.</summary>
    public Element? WayToReward => Closed
        ? CloseHandle
        : m_Lists[m_CurrentTabIndex].FirstClaimable?.ClaimButton ?? (Element?)MissionTabs.FirstOrDefault(tab => tab.HasReward);

    /// <summary>Whether the reward of any mission can be claimed.</summary>
    public static bool CheckIsComplete() => MissionManager.Instance.GetDisplayableMissions().Exists(mission => mission.CanCompleteLevel);

    /// <summary>Updates the window with the present missions and their progress.</summary>
    public void UpdatePanel()
    {
        foreach (var list in m_Lists) list.UpdatePanel();
        UpdateMissionExclamation();
    }

    public void OnClosePressed()
    {
        var wasClosed = Closed;
        OpenClosePanel();
        // After the last reward the mark has moved on to the next race.
        if (Closed && !wasClosed && Focus.Current?.Object.GetAbove<MissionPanel>() == this) m_FocusMemory.Restore();
        SoundManager.Instance.PlayButtonClick();
        // While it slides a second press does nothing.
        if (wasClosed && !Closed) Analytics.Instance.SendTappedEvent("mission");
    }

    /// <summary>
    /// Opens the window at the daily missions, or at another page if only that has a reward to claim; or closes it. Does nothing
    /// during the animation.
    /// </summary>
    public void OpenClosePanel()
    {
        if (m_Sequence is { IsPlaying: true }) return;
        Closed = !Closed;
        m_Sheet.Shown = true;
        Canvas.FadeChanges();
        // All use the same corner of the screen, and the offer would shine through the tabs.
        var ui = IngarageUI.Instance!;
        ui.CustomizationPanel.Shown = ui.SpecialOfferPanel.Shown = Closed;
        UpdateMissionExclamation();
        m_Sequence = new Sequence()
            .Append(this.MoveXTo(Closed ? OpenWidth : 0, SlideSeconds).With(Ease.InSine))
            .Join(CloseHandle.Pull(!Closed))
            .AppendCallback(() => m_Sheet.Shown = !Closed);
        if (Closed) return;
        // A look that was only tried on has just come off, and its offer, which keys would have pressed next, is gone.
        if (Focus.Current == null && Focus.Suggested == null) Focus.Suggest(ui.BottomPanel.NextButton);
        m_FocusMemory.Remember();
        // The tour, which hides the ways to go, may be over by now, and the connection back.
        UpdatePanel();
        OpenPanel(Math.Max(0, Array.FindIndex(m_Lists, list => list.FirstClaimable != null)));
    }

    /// <summary>Closes the window without animation, for another screen.</summary>
    public void ClosePanel()
    {
        if (Closed) return;
        m_Sequence?.Complete();
        OpenClosePanel();
        m_Sequence?.Complete();
    }

    public void OnTabClick(int tabType)
    {
        if (tabType == m_CurrentTabIndex) return;
        Canvas.FadeChanges();
        OpenPanel(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    /// <summary>Moves the keyboard focus to the next reward, or after the last one to the button for the next race.</summary>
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

    /// <summary>The handle has a mark as long as a reward waits behind it.</summary>
    private void UpdateMissionExclamation() => CloseHandle.ExclamationMark.Beat(Closed && CheckIsComplete());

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
