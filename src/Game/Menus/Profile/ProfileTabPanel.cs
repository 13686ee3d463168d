/*
 * Runs the column of tabs that turns a profile's pages. A click or a page key ends in
 * `OnTabClick`, which only reports the wanted index through `Chosen`; the marked tab changes when
 * `EnableTab` is called with that index. `HideProfileTabs` sets how many tabs are shown, which in
 * turn limits where the page keys can go.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The tabs at the profile's left edge, partly behind it.</summary>
public sealed class ProfileTabPanel : Element
{
    private const float RestingX = -45;
    private const float SelectedX = -65;
    private const float SelectedScale = 1.2f;
    /// <summary>
    /// The first tabs in `m_Signs`, which `HideProfileTabs` never hides.
    /// </summary>
    private const int PagesForEverybody = 2;
    private const float FirstY = -116;
    private const float Step = 124;

    /// <summary>Distance from the outermost tabs to the hints for the keys that turn the pages.</summary>
    private const float KeyDistance = 88;

    /// <summary>
    /// A tab's index here is what `Chosen` receives as a `ProfileTabType`, so both must keep the
    /// same order.
    /// </summary>
    private static readonly (Icon Icon, string Key)[] m_Signs =
    [
        (Icons.Person, "ID_Profile"), (Icons.Car, "ID_Cars"),
        (Icons.Smile, "ID_Emojis"), (Icons.Chat, "ID_Lines"), (Icons.Horn, "ID_Horns"),
    ];

    private readonly TabSelection m_Selection;
    private readonly Keycap m_NextKey;

    public ProfileTabPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            .. ProfileTabs = [.. m_Signs.Select((sign, index) => CreateTab(index, sign.Icon, sign.Key))],
            new Keycap { Text = "Q", Anchor = Anchor.TopLeft, Position = new Vector2(RestingX, FirstY + KeyDistance) },
            m_NextKey = new Keycap { Text = "E", Anchor = Anchor.TopLeft, X = RestingX },
        ];
        foreach (var tab in ProfileTabs) tab.InitPanel(new Vector2(RestingX, tab.Y), null, (int)TextSize.Button);
        m_Selection = new TabSelection(ProfileTabs, static (sequence, tab, isSelected) =>
        {
            // Both start at time 0 of the sequence, so the tab moves and grows together.
            sequence.Insert(0, tab.MoveXTo(isSelected ? SelectedX : RestingX, TabSelection.Seconds));
            sequence.Insert(0, tab.ScaleTo(isSelected ? SelectedScale : 1, TabSelection.Seconds));
        });
    }

    public IReadOnlyList<AnimatableTabItem> ProfileTabs { get; }

    /// <summary>Called with the <see cref="ProfileTabType"/> of the page to open.</summary>
    public required Action<int> Chosen { private get; init; }

    /// <summary>Shows or hides the tabs that are only on the player's own profile.</summary>
    public void HideProfileTabs(bool isVisible)
    {
        // True shows the tabs after the first two, false hides them.
        foreach (var tab in ProfileTabs.Skip(PagesForEverybody)) tab.Shown = isVisible;
        // Keeps the hint beyond the last tab shown: with two tabs that one is at -240 and the hint
        // at -328, with all five they are at -612 and -700.
        m_NextKey.Y = ProfileTabs.Last(tab => tab.Shown).Y - KeyDistance;
    }

    public void EnableTab(int tabType) => m_Selection.Select(tabType);

    public void OnTabClick(int tabType)
    {
        // A press on the open page is ignored, without a sound or a call to `Chosen`.
        if (tabType == m_Selection.Current) return;
        Chosen(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    protected override void OnFrame()
    {
        // Wraps around among the shown tabs: with two of them, a step on from 1 leads to 0 and a
        // step back from 0 to 1. The count works as a limit because only tabs at the end are
        // hidden. With nothing selected yet, it counts from the first.
        if (PageKeys.TurnOf(ProfileTabs) is not 0 and var way)
            OnTabClick(Utility.Mod((m_Selection.Current ?? 0) + way, ProfileTabs.Count(tab => tab.Shown)));
    }

    private AnimatableTabItem CreateTab(int index, Icon icon, string key)
    {
        // Runs before `m_Selection` is assigned, which is fine as the click handler reads it only
        // when pressed.
        var tab = new AnimatableTabItem
        {
            Anchor = Anchor.TopLeft, Position = new Vector2(RestingX, FirstY - Step * index), Size = new Vector2(150, 104),
            TakesFocus = false, OnClick = () => OnTabClick(index),
            // Left of the middle, since the window covers the right end.
            Icon = new Image { Anchor = Anchor.Top, Position = new Vector2(-13, -35), Size = new Vector2(40), Icon = icon },
            SelectedBar = new Image
            {
                Dock = Anchor.Left, X = 7, Size = new Vector2(5, 72), Radius = 2.5f, Color = Palette.Orange,
            },
            UnselectedBar = new Element(),
        };
        tab.TabText.Margin = new Edges(18, 56, 38, 10);
        tab.TabText.Localized(key);
        return tab;
    }
}
