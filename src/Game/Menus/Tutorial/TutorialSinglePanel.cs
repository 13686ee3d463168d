/*
 * Builds the result screen of the tutorial race once, hidden, and fills it with live values when
 * OpenPanel is called. CheckItems copies experience, money, login state and player data into the
 * labels, first on opening and then from OnFrame every tenth frame. OpenPanel also switches on the
 * profile character, and OnNextPressed switches it off before the way to the garage.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>The end of the first race: the driver, the first experience, and the way to the garage.</summary>
public sealed class TutorialSinglePanel : Element
{
    /// <summary>The least height at which the hint above the button leaves the texts free.</summary>
    public const float LeastHeight = 1080;

    private const float Left = 96;
    /// <summary>
    /// Seconds that the congratulation stays in m_ResultText before OpenPanel's timer replaces it.
    /// </summary>
    private const float SecondsOfPraise = 3;

    private readonly Label m_ExperienceText;
    private readonly Label m_ConnectInternetText;
    private readonly Label m_ResultText;

    public TutorialSinglePanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        // The labels and the button are assigned inside the list, so each becomes a child and
        // stays reachable for CheckItems and OpenPanel. The slab comes first and covers the whole
        // area to catch pointers; the contents follow it.
        Children =
        [
            new ResultSlab { Anchor = Anchor.Fill, CatchesPointers = true },
            new Fitted
            {
                LeastHeight = LeastHeight,
                Children =
                [
                    UserProfilePic = new ProfilePicture { Dock = Anchor.TopLeft, Position = new Vector2(Left, -36) },
                    PlayerNamePanel = new PlayerNamePanel { Dock = Anchor.TopLeft, Position = new Vector2(Left + 108, -38) },
                    m_ResultText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -148), Size = new Vector2(860, 240), FontSize = TextSize.Headline,
                        Weight = FontWeight.ExtraBold, Leans = true, Wraps = true, AlignDown = 0,
                    },
                    Caption("ID_Xp", 0),
                    m_ExperienceText = Figure(Palette.Green, 0),
                    Caption("ID_Gold", 330),
                    CoinsText = Figure(Palette.Gold, 330),
                    m_ConnectInternetText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -588), Size = new Vector2(600, 80), AlignDown = 0, Wraps = true,
                        Color = Palette.Gold, Shown = false,
                    }.Localized("ID_YouAreOfflineCheckInternet"),
                    new Image
                    {
                        Dock = Anchor.BottomLeft, X = 520, Size = new Vector2(760),
                        Texture = ResourceManager.Instance.GameResources.CharacterProfileRender,
                    },
                    NextButton = new MainButton { Dock = Anchor.BottomLeft, Position = new Vector2(Left, 64), OnClick = OnNextPressed }
                        .Localized("ID_Next", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ];
    }

    public ProfilePicture UserProfilePic { get; }

    public PlayerNamePanel PlayerNamePanel { get; }

    public Pressable NextButton { get; }

    public Label CoinsText { get; }

    public void OpenPanel()
    {
        // The character is made active here and inactive in OnNextPressed, so another way out of
        // this panel has to do the latter too.
        Shown = true;
        GeneralManager.ProfileCharacterRenderMode = ProfileCharacterRenderMode.Tutorial;
        GeneralManager.SetProfileCharacterActive(true);
        UserProfilePic.Show(OnlineServicePF.AvatarURL);
        // Fills the texts at once; otherwise they could lack their values until the next frame
        // that is a multiple of ten.
        CheckItems();
        Focus.Suggest(NextButton, isMarked: true);
        // Who is still pressing for nitro hasn't seen it yet.
        HastyPresses.Ignore();
        m_ResultText.Localized("ID_Congrats", GuiLocalize.CaseType.AllUpper);
        // The same label carries both messages, so the second text takes the place of the first
        // after three seconds.
        Timers.After(SecondsOfPraise,
            () => m_ResultText.Localized("ID_TutorialDriveCompleted", GuiLocalize.CaseType.AllUpper), this);
    }

    public void OnNextPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        GeneralManager.SetProfileCharacterActive(false);
        IngameUI.Instance!.GoToGarage(true);
    }

    protected override void OnFrame()
    {
        // Login state and earnings can change while the panel is open, so they are read again, but
        // only in frames 0, 10, 20 and so on.
        if (Clock.Frame % 10 == 0) CheckItems();
    }

    /// <summary>
    /// The caption starts 440 below the top and is 40 high, so it ends at 480, where Figure starts.
    /// A caption and its number must get the same x; the columns at 0 and 330 are 300 wide and
    /// leave a gap of 30.
    /// </summary>
    private static Label Caption(string key, float x) => new Label
    {
        Dock = Anchor.TopLeft, Position = new Vector2(Left + x, -440), Size = new Vector2(300, 40), Color = Palette.Paper,
    }.Localized(key);

    private static Label Figure(Color color, float x) => new()
    {
        Dock = Anchor.TopLeft, Position = new Vector2(Left + x, -480), Size = new Vector2(300, 110), FontSize = TextSize.Headline,
        Weight = FontWeight.ExtraBold, Leans = true, Color = color,
    };

    private void CheckItems()
    {
        // Without a race there is no session to read, and both figures show +0.
        var earned = GameManager.Instance?.SessionXpEarned ?? 0;
        m_ExperienceText.Text = $"+{earned}";
        // A negative total is raised to zero because the plus sign is fixed: -50 gives +0, not
        // +-50.
        CoinsText.Text = $"+{Math.Max(0, GameManager.Instance?.SessionTotalMoney ?? 0)}";
        m_ConnectInternetText.Shown = !OnlineServicePF.IsLoggedIn();
        PlayerNamePanel.UpdatePanel(Localization.Localize("ID_You", GuiLocalize.CaseType.AllUpper), OnlineServicePF.MyXp, OnlineServicePF.CountryUnCode);
    }
}
