/*
 * Shows the gear pages one at a time and keeps a single index that tells which is current. Clicks
 * and page keys both end in OnTabClick, which ignores the tab that is already current and plays a
 * sound for another. OpenPanel goes straight to EnableTab instead, so it stays silent and opens
 * the page even if its index is current already.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Customization;

/// <summary>The pages of the driver's gear, and their tabs.</summary>
public sealed class CharacterCustomizationTabPanel : Element
{
    private const float FirstTab = 91;
    private const float TabStep = 124;
    private const float KeyStep = 46;

    private int m_CurrentTabIndex;

    public CharacterCustomizationTabPanel()
    {
        (Anchor, Pivot, Size, CatchesPointers) = (Anchor.AlongRight, new Vector2(1, 0), new Vector2(900, -116), true);
        InsidePanels = [new(CustomizationType.Helmet), new(CustomizationType.Gloves), new(CustomizationType.Skins)];
        Tabs = [new(Icons.Helmet), new(Icons.Glove), new(Icons.Suit)];
        for (var i = 0; i < Tabs.Count; i++)
        {
            // A copy for each turn, since the handlers would otherwise share the loop's variable
            // and all pass its final value, 3.
            var tabType = i;
            Add(InsidePanels[i]);
            Add(Tabs[i]).Position = new Vector2(FirstTab + i * TabStep, -79);
            Tabs[i].Clicked += () => OnTabClick(tabType);
        }

        // With three tabs this is 91 + 3 * 124 = 463, so Q stands at 417 and E at 463.
        var right = FirstTab + Tabs.Count * TabStep;
        Add(new Keycap { Text = "Q", Anchor = Anchor.TopLeft, Position = new Vector2(right - KeyStep, -79) });
        Add(new Keycap { Text = "E", Anchor = Anchor.TopLeft, Position = new Vector2(right, -79) });
    }

    /// <summary>In the order of <see cref="CustomizationType"/>, like the pages.</summary>
    public IReadOnlyList<GearTab> Tabs { get; }

    public IReadOnlyList<CharacterCustomizationPanel> InsidePanels { get; }

    public CharacterCustomizationPanel Current => InsidePanels[m_CurrentTabIndex];

    public void OpenPanel(CustomizationType type) => EnableTab((int)type);

    public void ClosePanel() => Current.ClosePanel();

    public void OnLogin()
    {
        foreach (var page in InsidePanels) page.OnLogin();
    }

    /// <summary>Disables the offers for videos while none is available.</summary>
    public void UpdateRewardedButtonAvailability(bool available)
    {
        foreach (var page in InsidePanels) page.RewardedButton.Usable = available;
    }

    /// <summary>
    /// The clamp stops at the first and last tab instead of wrapping round. An unchanged index
    /// returns early from OnTabClick, so a frame without a turn neither reopens the page nor plays
    /// a sound.
    /// </summary>
    protected override void OnFrame() => OnTabClick(Math.Clamp(m_CurrentTabIndex + PageKeys.TurnOf(Tabs), 0, Tabs.Count - 1));

    protected override void OnDraw(Painter painter) =>
        // Only its upper left corner lies within the screen.
        painter.Glass(painter.Area with { Width = painter.Area.Width + Measure.Radius, Height = painter.Area.Height + Measure.Radius }, 0.78f);

    private void OnTabClick(int tabType)
    {
        if (tabType == m_CurrentTabIndex) return;
        EnableTab(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    private void EnableTab(int tabType)
    {
        // Current reads the index, so the old page has to be closed before the index changes.
        if (Current.Shown) Current.ClosePanel();
        m_CurrentTabIndex = tabType;
        for (var i = 0; i < Tabs.Count; i++) Tabs[i].Selected = i == tabType;
        Current.OpenPanel();
    }
}
