using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The base of the results of single-player races: the background, the player, and the three buttons.</summary>
public abstract class ResultPanel : Element, ILocalized
{
    /// <summary>How long those who have pressed all through the film at the finish need to see that it is over.</summary>
    internal const float SecondsToSee = 0.8f;

    protected const float Left = 96;

    protected const float ContentWidth = 820;

    private const float SecondsForCoins = 1.8f;

    /// <summary>Time to read the result before an offer opens.</summary>
    private const float SecondsToRead = 2.5f;

    private bool m_IsExperienceShown;

    /// <param name="leastHeight">The least height at which the upper and lower parts don't overlap.</param>
    protected ResultPanel(float leastHeight)
    {
        Anchor = Anchor.Fill;
        Children =
        [
            MainBG = new ResultSlab { Anchor = Anchor.Fill, CatchesPointers = true },
            new Fitted
            {
                LeastHeight = leastHeight,
                Children =
                [
                    ResultText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -64), Size = new Vector2(880, 110),
                        FontSize = TextSize.Headline,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    },
                    Shortfall = new ShortfallLabel { Dock = Anchor.TopLeft, Position = new Vector2(Left, -164), Size = new Vector2(ContentWidth, 34) },
                    UserProfilePic = new ProfilePicture { Dock = Anchor.BottomLeft, Position = new Vector2(Left, 178) },
                    PlayerNamePanel = new PlayerNamePanel { Dock = Anchor.BottomLeft, Position = new Vector2(Left + 108, 222) },
                    LevelBar = new LevelBar
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left + 108, 180), Size = new Vector2(ContentWidth - 108, 36),
                    },
                    new Row
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left, 34), Spacing = 18,
                        Children =
                        [
                            RetryButton = new MainButton { Size = new Vector2(412, 100), OnClick = OnRetryPressed },
                            GarageButton = new Button
                            {
                                Size = new Vector2(264, 100), Icon = Icons.Garage, OnClick = OnExitPressed,
                            }.Localized("ID_Garage", GuiLocalize.CaseType.AllUpper),
                            new Button { Size = new Vector2(100), Icon = Icons.Settings, OnClick = OnSettingsPressed },
                            new FuelGauge(),
                        ],
                    },
                ],
            },
        ];
    }

    public ResultSlab MainBG { get; }

    public Label ResultText { get; }

    public ShortfallLabel Shortfall { get; }

    public ProfilePicture UserProfilePic { get; }

    public PlayerNamePanel PlayerNamePanel { get; }

    public LevelBar LevelBar { get; }

    public MainButton RetryButton { get; }

    public Button GarageButton { get; }

    public abstract void OnRetryPressed();

    public void OnExitPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.Instance!.GoToGarage(true);
    }

    public void OnSettingsPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.Instance!.SettingsPanel.Open();
        Analytics.Instance.SendSettingsOpen();
    }

    /// <summary>A player without a name is called "You".</summary>
    public void OnLocalize() => PlayerNamePanel.UpdatePanel(new DriverName(Registry.LicensePlate, IsMe: true));

    protected override void OnStarted() => AspectRatioHandler.Instance.ResolutionChanged += MainBG.FitTo;

    /// <summary>Animates the level bar by the race's experience, once.</summary>
    protected void ShowExperience(int earned)
    {
        if (earned <= 0 || m_IsExperienceShown) return;
        m_IsExperienceShown = true;
        LevelBar.UpdatePanel(OnlineServicePF.MyXp - earned, OnlineServicePF.MyXp);
    }

    /// <summary>
    /// Shows new levels once the race's coins have arrived, or an offer if there are none. If the player has left by then, the
    /// garage shows them.
    /// </summary>
    protected static void CelebrateLevel()
    {
        var screen = IngameUI.Instance!;
        new Sequence().AppendInterval(SecondsForCoins).AppendCallback(() =>
        {
            if (!screen.Alive || screen.IsResultCovered) return;
            if (Utility.GetLevel(OnlineServicePF.MyXp) > Utility.GetLevel(OnlineServicePF.LastClaimedLevelXp)) screen.CelebrateLevel();
            else Timers.After(SecondsToRead, OfferNoAds, screen);
        });
    }

    private static void OfferNoAds()
    {
        var screen = IngameUI.Instance!;
        if (!screen.IsResultCovered && screen.NoAdsPopup.ShowWhenDue()) HastyPresses.Ignore();
    }

    protected void ShowPlayer()
    {
        MainBG.FitTo(AspectRatioHandler.GetResolution());
        UserProfilePic.Show(OnlineServicePF.AvatarURL);
        OnLocalize();
        if (!m_IsExperienceShown) LevelBar.UpdatePanel(OnlineServicePF.MyXp, OnlineServicePF.MyXp);
    }
}
