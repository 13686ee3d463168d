/*
 * Lets the player switch between the gift window's pages by click or page key, and marks tabs that
 * have something to claim. Both ways go through OnTabClick, which only raises Chosen. The listener
 * must call EnableTab, as GiftPanel does, to move the selection.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>The tabs at the gift window's left edge. The selected one is partly under the window.</summary>
public sealed class GiftTabPanel : Element
{
    private const int FramesBetweenLooks = 30;
    private const float Step = 122;
    private const float Gap = 24;
    private const float Slip = 14;
    private const float Seconds = 0.1f;

    /// <summary>
    /// Stays -1 until the first EnableTab, so no tab counts as open before that.
    /// </summary>
    private int m_CurrentTabIndex = -1;

    public GiftTabPanel()
    {
        (Dock, Size) = (Anchor.TopLeft, new Vector2(0));
        // The order must match the values of GiftTabType, since tabs are looked up by casting the
        // type to an index.
        Children =
        [
            .. GiftTabs =
            [
                Tab(GiftTabType.FreeCash, Icons.Coin, "ID_Gold"), Tab(GiftTabType.FreeDiamond, Icons.Diamond, "ID_Diamond"),
                Tab(GiftTabType.Daily, Icons.Gift, "ID_Today"),
            ],
        ];
    }

    public event Action<GiftTabType>? Chosen;

    /// <summary>By <see cref="GiftTabType"/>.</summary>
    public IReadOnlyList<TabButton> GiftTabs { get; }

    /// <summary>
    /// Does not raise Chosen, so the listener can call it without starting a loop.
    /// </summary>
    public void EnableTab(GiftTabType tabType)
    {
        m_CurrentTabIndex = (int)tabType;
        for (var i = 0; i < GiftTabs.Count; i++)
        {
            var isChosen = i == m_CurrentTabIndex;
            GiftTabs[i].Selected = isChosen;
            GiftTabs[i].ScaleTo(isChosen ? 1.2f : 1, Seconds);
            GiftTabs[i].MoveXTo(isChosen ? Slip : -Gap, Seconds);
        }
    }

    public void OnTabClick(int tabType)
    {
        // Also drops indexes past either end, so this check does not wrap around: index 3 after
        // the last tab, 2, does nothing.
        if (tabType == m_CurrentTabIndex || tabType < 0 || tabType >= GiftTabs.Count) return;
        Canvas.FadeChanges();
        SoundManager.Instance.PlayButtonClick();
        Chosen?.Invoke((GiftTabType)tabType);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) MarkNews();
        // Runs every frame; a turn of 0 gives the current index, which OnTabClick ignores.
        OnTabClick(m_CurrentTabIndex + PageKeys.TurnOf(GiftTabs));
    }

    private void MarkNews()
    {
        // Marks are renewed only at these looks, so the mark of a newly opened page can stay for
        // some frames.
        Mark(GiftTabType.FreeCash, OnlineServicePF.IsGiftAvailableCO);
        Mark(GiftTabType.FreeDiamond, OnlineServicePF.IsGiftAvailableDI);
        Mark(GiftTabType.Daily, GiftWeek.Now().HasNews);

        // No mark on the open page.
        void Mark(GiftTabType type, bool hasGift) => GiftTabs[(int)type].HasNews = hasGift && (int)type != m_CurrentTabIndex;
    }

    private TabButton Tab(GiftTabType type, Icon icon, string key) => new TabButton
    {
        Dock = Anchor.Right, Position = new Vector2(-Gap, -129 - Step * (int)type), Size = new Vector2(190, 100), Icon = icon, IconIsAbove = true,
        OnClick = () => OnTabClick((int)type),
    }
        .Localized(key);
}
