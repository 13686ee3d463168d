using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>Turns the pages with what players show themselves with: by a press, or with keys of its own.</summary>
public sealed class SocialTabPanel : Row
{
    private static readonly (Icon Icon, string Key)[] m_Pages =
        [(Icons.Person, "ID_Pictures"), (Icons.Smile, "ID_Emojis"), (Icons.Chat, "ID_Lines"), (Icons.Horn, "ID_Horns")];

    private int m_CurrentTabIndex;

    public SocialTabPanel()
    {
        Spacing = 10;
        Children =
        [
            new Keycap { Text = "Q" },
            .. SocialTabs = [.. m_Pages.Select((page, index) => CreateTab(page.Icon, page.Key, index))],
            new Keycap { Text = "E" },
        ];
    }

    public IReadOnlyList<TabButton> SocialTabs { get; }

    public required Action<int> Chosen { private get; init; }

    public void EnableTab(int tabType)
    {
        m_CurrentTabIndex = tabType;
        for (var i = 0; i < SocialTabs.Count; i++) SocialTabs[i].Selected = i == tabType;
    }

    public void OnTabClicked(int tabType)
    {
        SoundManager.Instance.PlayButtonClick();
        if (tabType != m_CurrentTabIndex) Chosen(tabType);
    }

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Q) || Input.WasPressed(Key.PadLeftShoulder)) Turn(-1);
        if (Input.WasPressed(Key.E) || Input.WasPressed(Key.PadRightShoulder)) Turn(1);
    }

    private void Turn(int way) => OnTabClicked((m_CurrentTabIndex + way + SocialTabs.Count) % SocialTabs.Count);

    // Keys of their own turn the pages.
    private TabButton CreateTab(Icon icon, string key, int index) => new TabButton
    {
        Size = new Vector2(292, 72), Icon = icon, TakesFocus = false, OnClick = () => OnTabClicked(index),
    }.Localized(key, GuiLocalize.CaseType.AllUpper);
}
