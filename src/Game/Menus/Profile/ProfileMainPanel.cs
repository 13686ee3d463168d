using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>
/// A player's profile. The player's own profile also has the pages with choices that others see; they are saved when the profile
/// closes.
/// </summary>
public sealed class ProfileMainPanel : Element
{
    private const int PagesForEverybody = 2;

    /// <summary>The middle of the room beside a page's title.</summary>
    private const float TitleGap = 106;

    private readonly ProfileTabPanel m_ProfileTabPanel;
    private readonly FocusMemory m_FocusMemory = new();

    /// <summary>The pages that show the present choices. A page is only filled when it opens, or the profile would open late.</summary>
    private readonly HashSet<ProfileMainTabPanel> m_FilledPages = [];

    private int m_CurrentIndex;
    private ExpressionsEquipmentViewModel? m_expressionView;
    private bool m_IsMe;

    public ProfileMainPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        ProfilePanels =
        [
            ProfilePanel = new ProfilePanel(), new ProfileCarPanel(),
            new ProfileEmojiPanel(), new ProfileChatPanel(), new ProfileHornPanel(),
        ];
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.78f), CatchesPointers = true },
            new Fitted
            {
                LeastHeight = 1016,
                Children =
                [
                    MainPanel = new Element
                    {
                        X = 60, Size = new Vector2(1624, 952),
                        Children =
                        [
                            m_ProfileTabPanel = new ProfileTabPanel { Chosen = OpenProfilePanel },
                            new Plate
                            {
                                Anchor = Anchor.Fill, Color = ProfilePanel.Ground, CastsShadow = true, CatchesPointers = true,
                            },
                            .. ProfilePanels,
                            CloseButton = new IconButton
                            {
                                Dock = Anchor.TopRight, Position = new Vector2(-28, -44), Size = new Vector2(Measure.Target),
                                HasGlass = false, Icon = Icons.Close, IconShare = 0.42f, OnClick = CloseProfile,
                            },
                        ],
                    },
                ],
            },
            .. ProfilePanel.Popups,
        ];
    }

    public Element MainPanel { get; }

    /// <summary>In the order of <see cref="ProfileTabType"/>.</summary>
    public IReadOnlyList<ProfileMainTabPanel> ProfilePanels { get; }

    public ProfilePanel ProfilePanel { get; }

    public ProfileTabPanel ProfileTabPanel => m_ProfileTabPanel;

    public Pressable CloseButton { get; }

    /// <summary>
    /// Where a notice at the top of a low screen hides nothing: over the driver, or on the other pages between the title and what
    /// stands at its right.
    /// </summary>
    public float NoticeX
    {
        get
        {
            var fromMiddle = m_CurrentIndex == (int)ProfileTabType.Profile ? (ProfilePanel.Left - MainPanel.Size.X) / 2 : TitleGap;
            return Width / 2 + MainPanel.Parent!.Scale.X * (MainPanel.X + fromMiddle);
        }
    }

    /// <summary>Sets whose profile <see cref="UpdatePanel"/> opens.</summary>
    public void SetPlayerId(string playerId, bool isMe)
    {
        m_IsMe = isMe;
        foreach (var page in ProfilePanels.Take(PagesForEverybody)) page.SetPlayerId(playerId);
    }

    public void UpdatePanel(bool visible)
    {
        KeepChoices();
        if (visible && !Shown) m_FocusMemory.Remember();
        Shown = visible;
        foreach (var page in ProfilePanels) page.UpdatePanel(false);
        if (!visible)
        {
            foreach (var page in ProfilePanels.Take(PagesForEverybody)) page.StopAsking();
            m_FocusMemory.Restore();
            return;
        }

        MainPanel.Scale = Vector2.Zero;
        MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
        var isWhole = m_IsMe && IngarageUI.Instance != null;
        m_ProfileTabPanel.HideProfileTabs(isWhole);
        if (isWhole) LoadChoices();
        OpenProfilePanel((int)ProfileTabType.Profile);
    }

    /// <param name="tabType">A <see cref="ProfileTabType"/>.</param>
    public void OpenProfilePanel(int tabType)
    {
        ProfilePanels[m_CurrentIndex].UpdatePanel(false);
        m_CurrentIndex = tabType;
        // Pages with choices suggest those.
        Focus.Suggest(CloseButton);
        FillPage();
        ProfilePanels[tabType].UpdatePanel(true);
        m_ProfileTabPanel.EnableTab(tabType);
    }

    public void CloseProfile()
    {
        SoundManager.Instance.PlayButtonClick();
        if (IngarageUI.Instance is { } garage) garage.CloseModal(GarageScreen.Profile);
        else UpdatePanel(false);
    }

    protected override void OnEnabled()
    {
        OnlineServicePF.ExpressionsInventoryUpdated += UpdatePanels;
        OnlineServicePF.WelcomeDataReceived += UpdatePanels;
        GameHost.Quit += KeepChoices;
    }

    protected override void OnDisabled()
    {
        OnlineServicePF.ExpressionsInventoryUpdated -= UpdatePanels;
        OnlineServicePF.WelcomeDataReceived -= UpdatePanels;
        GameHost.Quit -= KeepChoices;
    }

    /// <summary>Updates the pages after the player got more to choose from.</summary>
    private void UpdatePanels()
    {
        if (m_expressionView == null) return;
        KeepChoices();
        LoadChoices();
        FillPage();
    }

    private void LoadChoices()
    {
        m_expressionView = OnlineServicePF.GetExpressionsEquipmentViewModel();
        m_FilledPages.Clear();
    }

    private void FillPage()
    {
        var page = ProfilePanels[m_CurrentIndex];
        if (m_expressionView is { } choices && m_FilledPages.Add(page)) page.InitPanel(choices);
    }

    /// <summary>Saves the player's choices, however the profile is closed, also with the game.</summary>
    private void KeepChoices()
    {
        if (m_expressionView is { } choices) OnlineServicePF.UpdateExpressionsEquipmentViewModel(choices);
        m_expressionView = null;
    }
}
