/*
 * Shows two lists of chat texts, one at a time, under two tabs. InitPanel fills both lists from
 * the view model, whose own lists are passed on and so are reordered in place. A click on a tab
 * goes through OnTabClick to EnableTab, which shows the matching list and moves the selection.
 * Tabs and Lists share their indices, so their order must agree.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>The player's chat texts and their order, for the race and for after it.</summary>
public sealed class ProfileChatPanel : LoadoutPage
{
    private const float RestingY = -165;
    private const float SelectedY = -158.5f;
    private const float RestingScale = 0.8f;

    private readonly TabSelection m_Selection;

    public ProfileChatPanel() : base("ID_ChatSelect", "ID_MoreLines", ShopTabType.Chat)
    {
        Tabs = [CreateTab(0, "ID_InTheRace"), CreateTab(1, "ID_AfterTheRace")];
        Lists = [CreateList(), CreateList()];
        // The callback places a tab for its new state. Both animations are inserted at 0, so that
        // moving and scaling run together.
        m_Selection = new TabSelection(Tabs, static (sequence, tab, isSelected) =>
        {
            sequence.Insert(0, tab.MoveYTo(isSelected ? SelectedY : RestingY, TabSelection.Seconds));
            sequence.Insert(0, tab.ScaleTo(isSelected ? 1 : RestingScale, TabSelection.Seconds));
        });
    }

    /// <summary>The texts for the race, and those for after it.</summary>
    public IReadOnlyList<AnimatableTabItem> Tabs { get; }

    public IReadOnlyList<LoadoutList> Lists { get; }

    /// <summary>
    /// The first list is enough here, because UpdatePanel opens the page on tab 0. An empty list
    /// gives null, and the focus then goes to MoreButton.
    /// </summary>
    protected override Element? First => Lists[0].Items.FirstOrDefault()?.Grip;

    public override void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel)
    {
        Lists[0].Fill(equipmentViewModel.ChatsInGame, chat => new ChatProfileItem(chat));
        Lists[1].Fill(equipmentViewModel.ChatsLevelEnd, chat => new ChatProfileItem(chat));
    }

    public override void UpdatePanel(bool visible)
    {
        base.UpdatePanel(visible);
        // Each showing starts with the first tab. This bypasses OnTabClick, so there is no click
        // sound.
        if (visible) EnableTab(0);
    }

    private void OnTabClick(int tabType)
    {
        // A click on the open tab does nothing, not even a sound.
        if (tabType == m_Selection.Current) return;
        EnableTab(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    private void EnableTab(int tabType)
    {
        for (var i = 0; i < Lists.Count; i++) Lists[i].Shown = i == tabType;
        m_Selection.Select(tabType);
    }

    /// <summary>
    /// The index sets both the place and the list to open: tab 1 is at x = 198 + 290 = 488.
    /// </summary>
    private AnimatableTabItem CreateTab(int index, string key)
    {
        var tab = Add(new AnimatableTabItem
        {
            Anchor = Anchor.TopLeft, X = 198 + 290 * index, Size = new Vector2(300, 65), Scale = new Vector2(RestingScale),
            SelectedBar = new Image
            {
                Dock = Anchor.Bottom, Y = 4, Size = new Vector2(240, 4), Radius = 2, Color = Palette.Orange,
            },
            UnselectedBar = new Element(), OnClick = () => OnTabClick(index),
        });
        tab.TabText.Localized(key, GuiLocalize.CaseType.AllUpper);
        // Reads tab.X, so it has to come after the initializer; the resting height is given only
        // here.
        tab.InitPanel(new Vector2(tab.X, RestingY), null, (int)TextSize.Button);
        return tab;
    }

    /// <summary>
    /// Lists start hidden, and EnableTab shows one of them.
    /// </summary>
    private LoadoutList CreateList() => Add(new LoadoutList
    {
        Anchor = Anchor.Fill, Margin = new Edges(48, 212, 20, 20), Columns = 2, Step = new Vector2(772, 80), Shown = false,
    });
}
