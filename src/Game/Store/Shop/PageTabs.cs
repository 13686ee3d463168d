using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>The tabs for the pages of a part of the shop, which also have their own keys.</summary>
public abstract class PageTabs : Row
{
    private int m_CurrentTabIndex;

    /// <param name="pages">The pages' icons, and the keys of their names.</param>
    protected PageTabs(params ReadOnlySpan<(Icon Icon, string Key)> pages)
    {
        (Dock, Y, Spacing) = (Anchor.Bottom, 48, 10);
        var tabs = new List<TabButton>();
        foreach (var (icon, key) in pages) tabs.Add(CreateTab(icon, key, tabs.Count));
        Children = [new Keycap { Text = "Q" }, .. Tabs = tabs, new Keycap { Text = "E" }];
    }

    public IReadOnlyList<TabButton> Tabs { get; }

    /// <summary>Called with the index of the chosen page.</summary>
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

    // The tabs take no focus, since the pages have their own keys.
    private TabButton CreateTab(Icon icon, string key, int index) => new TabButton
    {
        Size = new Vector2(292, 72), Icon = icon, TakesFocus = false, OnClick = () => OnTabClick(index),
    }.Localized(key, GuiLocalize.CaseType.AllUpper);
}
