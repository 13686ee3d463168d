/*
 * Builds the settings panel and controls its opening, closing and change of pages. The constructor
 * creates both pages at once, and EnableTab then only shows one and hides the other. InitPanel
 * prepares the panel and leaves it hidden; Open refreshes the controls and picks the page, and
 * Close gives the focus back and saves. Clicks on a tab and the page keys, read in OnFrame, both
 * lead through OnTabClick to EnableTab, and m_Selection holds the current tab.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>The settings, in the garage and over a paused race.</summary>
public sealed partial class SettingsPanel : Element
{
    private static readonly Vector2 m_TabSize = new(272, 88);

    private readonly KeyHintRow m_ArrowHint;
    private readonly KeyHintRow m_SwitchHint;
    private readonly PrivacyPopup m_PrivacyPopup;
    private readonly TabSelection m_Selection;
    /// <summary>
    /// Filled by Open and used by Close, so that keys go on where they were before the settings
    /// appeared.
    /// </summary>
    private readonly FocusMemory m_FocusMemory = new();

    /// <summary>
    /// The spreads run CreateGeneral and CreateControls to their end, so the buttons, the preview
    /// and the hints that they assign are set when the constructor returns. OnClose is set only
    /// afterwards, by the initializer, and can't be used in here.
    /// </summary>
    public SettingsPanel()
    {
        Anchor = Anchor.Fill;
        Shown = false;
        Children =
        [
            BG = new Veil { Anchor = Anchor.Fill, CatchesPointers = true },
            new Fitted
            {
                LeastHeight = 1040,
                Children =
                [
                    new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(192, -76), Size = new Vector2(900, 80), FontSize = TextSize.Title,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    }.Localized("ID_Settings", GuiLocalize.CaseType.AllUpper),
                    new IconButton
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-192, -82), Size = new Vector2(68), Icon = Icons.Close,
                        OnClick = OnClosePressed,
                    },
                    .. SettingsTabs = [CreateTab(0, "ID_General"), CreateTab(1, "ID_Controls")],
                    GeneralSettings = new Element { Anchor = Anchor.Fill, Children = [.. CreateGeneral()] },
                    ControlsSettings = new Element { Anchor = Anchor.Fill, Shown = false, Children = [.. CreateControls()] },
                    new Row
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(192, 92), Spacing = 10,
                        Children =
                        [
                            new KeyHintRow(("Q E", "ID_HintTabs"), ("Esc", "ID_Close")),
                            m_ArrowHint = new KeyHintRow(("\u2190 \u2192", "ID_HintChange")),
                            m_SwitchHint = new KeyHintRow(("Enter", "ID_HintChange")),
                        ],
                    },
                    VersionText = new Label
                    {
                        Dock = Anchor.BottomRight, Position = new Vector2(-192, 94), Size = new Vector2(400, 32),
                        FontSize = TextSize.Label,
                        Color = Palette.Ash, Align = TextAlign.Right,
                    },
                ],
            },
            m_PrivacyPopup = new PrivacyPopup(),
        ];
        // Needs the tabs, so it comes after the children. All scalings are inserted at time 0, so
        // the old tab shrinks while the new one grows.
        m_Selection = new TabSelection(SettingsTabs, static (sequence, tab, isSelected) =>
            sequence.Insert(0, tab.ScaleTo(isSelected ? 1.2f : 1, TabSelection.Seconds)));
    }

    public Image BG { get; }

    public IReadOnlyList<AnimatableTabItem> SettingsTabs { get; }

    public Element GeneralSettings { get; }

    public Element ControlsSettings { get; }

    public Label VersionText { get; }

    public bool IsOpen { get; private set; }

    /// <summary>Called when the panel's button is pressed; restores what was shown behind the settings.</summary>
    public required Action OnClose { private get; init; }

    /// <summary>Updates all controls with the present settings, and hides the panel.</summary>
    public void InitPanel()
    {
        foreach (var tab in SettingsTabs) tab.InitPanel(null, m_TabSize, 36);
        ShowSettings();
        Preview.InitPanel();
        AdjustPanelLayout();
        BG.Color = Palette.Ink.WithAlpha(0.8f);
        VersionText.Text = $"v{CorvaneVersions.Current.Version}-{CorvaneVersions.Current.GameVersion}";
        // Hides the panel without going through Close: IsOpen stays as it was, the focus isn't
        // restored and nothing is saved.
        Shown = false;
    }

    public void Open()
    {
        // A repeated call while the panel is open would otherwise remember a control of the panel
        // itself, and Close would lead the focus back there.
        if (!IsOpen) m_FocusMemory.Remember();
        Shown = IsOpen = true;
        // Rows have fixed places, so hiding this one leaves a gap and the others don't move up.
        RestoreButton.Shown = !OnlineServicePF.PurchasedNoAds;
        // Only in the garage, which leads to the account's end.
        DeleteAccount.Shown = IngarageUI.Instance != null;
        UpdateLocalization();
        ShowSettings();
        // Not OnTabClick, which ignores the current tab and plays a sound: the page and the focus
        // must be set on every opening, even if the tab is the same. Before the first selection
        // there is no current tab, and the general page is taken.
        EnableTab(m_Selection.Current ?? 0);
    }

    public void Close()
    {
        Shown = IsOpen = false;
        m_FocusMemory.Restore();
        // Saves once on leaving, whichever settings were changed and even if none were.
        Registry.Save();
    }

    public void TogglePanel()
    {
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Makes the preview smaller on very wide screens.</summary>
    public void AdjustPanelLayout()
    {
        // Stays 1 without a screen handler or up to the 2:1 class. Above it the limits are given
        // in reverse, so wider means smaller: 37:18 gives 1, 21:9 gives 0.8, and halfway between
        // them, at about 2.19, it is 0.9.
        var scale = 1f;
        if (AspectRatioHandler.Instance is { } screen && AspectRatioHandler.GetResolution() > Resolution.Aspect_2x1)
            scale = 0.8f + 0.2f * Maths.InverseLerp(21f / 9, 37f / 18, screen.AspectRatio);
        Preview.Scale = new Vector2(scale);
    }

    public void OnTabClick(int tabType)
    {
        // Keeps a click on the open tab, or a page key towards it, from playing a sound and moving
        // the focus.
        if (tabType == m_Selection.Current) return;
        EnableTab(tabType);
        SoundManager.Instance.PlayButtonClick();
    }

    /// <summary>
    /// Changes the page silently, and may be called for the current tab again. Only 0 and 1 have a
    /// page; another number would hide both.
    /// </summary>
    public void EnableTab(int tabType)
    {
        m_Selection.Select(tabType);
        GeneralSettings.Shown = tabType == 0;
        ControlsSettings.Shown = tabType == 1;
        // Focus the whole row, since the switch itself takes no focus.
        Focus.Suggest(tabType == 0 ? SoundButton.Parent! : TransmissionChoice);
    }

    protected override void OnFrame()
    {
        // With two tabs the direction alone names the target: back is always the first, forward
        // the second, and there is no wrapping round.
        if (PageKeys.TurnOf(SettingsTabs) is not 0 and var way) OnTabClick(way < 0 ? 0 : 1);
        // From a switch, the arrows lead to the next column.
        m_ArrowHint.Shown = (Focus.Current ?? Focus.Suggested) is Choice;
        // The opposite of the arrow hint, so exactly one of the two is visible. With nothing
        // focused, the suggested element decides.
        m_SwitchHint.Shown = !m_ArrowHint.Shown;
        // Set in each frame, so the hint follows as soon as the transmission is changed on this
        // page.
        m_GearHint.Shown = !SettingsManager.Instance.AutoTransmission;
    }

    private AnimatableTabItem CreateTab(int index, string key)
    {
        // The tabs stand 308 apart. A selected one grows to 272 * 1.2 = 326, so the first, centred
        // at 355, then begins at about 192, in line with the rows. The click handler uses
        // m_Selection, which doesn't exist yet here but does by the time of a click.
        var tab = new AnimatableTabItem
        {
            Anchor = Anchor.TopLeft, Position = new Vector2(355 + index * 308, -250), OnClick = () => OnTabClick(index),
            // Pages have their own keys.
            TakesFocus = false,
        };
        tab.TabText.Localized(key);
        return tab;
    }

    /// <summary>
    /// Doesn't call Close itself; what happens to the panel is left to OnClose.
    /// </summary>
    private void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        OnClose();
    }
}
