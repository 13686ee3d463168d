using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>Turns the pages of a part of the shop: by a press, or with keys of its own.</summary>
public abstract class PageTabs : Row
{
    private int m_CurrentTabIndex;

    /// <param name="pages">Their signs, and the keys of their names.</param>
    protected PageTabs(params ReadOnlySpan<(Icon Icon, string Key)> pages)
    {
        (Dock, Y, Spacing) = (Anchor.Bottom, 48, 10);
        var tabs = new List<TabButton>();
        foreach (var (icon, key) in pages) tabs.Add(CreateTab(icon, key, tabs.Count));
        Children = [new Keycap { Text = "Q" }, .. Tabs = tabs, new Keycap { Text = "E" }];
    }

    public IReadOnlyList<TabButton> Tabs { get; }

    /// <summary>Told the place of the page that the player wants to see.</summary>
    public required Action<int> Chosen { private get; init; }

    public void EnableTab(int tabType)
    {
        m_CurrentTabIndex = tabType;
        for (var i = 0; i < Tabs.Count; i++) Tabs[i].Selected = i == tabType;
    }

    public void OnTabClick(int tabType)
    {
        if (tabType == m_CurrentTabIndex) return;
        SoundManager.Instance.PlayButtonClick();
        Chosen(tabType);
    }

    protected override void OnFrame() => OnTabClick((m_CurrentTabIndex + PageKeys.TurnOf(Tabs) + Tabs.Count) % Tabs.Count);

    // Keys of their own turn the pages.
    private TabButton CreateTab(Icon icon, string key, int index) => new TabButton
    {
        Size = new Vector2(292, 72), Icon = icon, TakesFocus = false, OnClick = () => OnTabClick(index),
    }.Localized(key, GuiLocalize.CaseType.AllUpper);
}
