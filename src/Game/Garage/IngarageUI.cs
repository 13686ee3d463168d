using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Menus;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Progression;
using Duneshift.Game.Social;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>
/// The garage's whole interface. It creates all panels and starts them in order. The order of the screens, the movement of the
/// bars and the services' news are handled by separate classes.
/// </summary>
public sealed partial class IngarageUI : Canvas, ISalesFloor
{
    private readonly BarScrims m_BarScrims;
    private readonly NextStep m_NextStep;
    private readonly RaceChoice m_RaceChoice;
    private readonly ServiceNews m_ServiceNews;
    private readonly ShopPopup m_ShopPopup;
    private readonly Surprises m_Surprises;
    private bool m_WasFirstScreenFree;

    static IngarageUI() => HostReset.Register(() => (Instance, ForceNewUserTutorial, OnTestDriveStarted) = (null, false, null));

    public IngarageUI()
    {
        Instance = this;
        m_NextStep = new NextStep(this);
        m_ServiceNews = new ServiceNews(this);
        m_MissionNews = new MissionNews(this);
        m_MissionShortcuts = new MissionShortcuts(this);
        Prompts = new HomePrompts(this);
        m_Surprises = new Surprises(this);
        m_ShownCar = new ShownCar(this);
        CarSale = new CarSale(this);
        TestDrive = new TestDriveOffer(this);
        m_RewardedVideos = new RewardedVideos(this);
        m_StorePurchases = new StorePurchases(this);
        Screens = new ScreenStack(new ScreenPanels(this));
        Children =
        [
            GarageControl = new GarageControl(),
            m_DoorLabels = new DoorLabels(),
            new LeftRoomShade(),
            m_BarScrims = new BarScrims(),
            CustomizationPanel = new CustomizationPanel(),
            ShopMainPanel = new ShopMainPanel(),
            LeaderboardPanel = new LeaderboardPanel(),
            SocialPanel = new SocialPanel(),
            RoomCover = new Image { Anchor = Anchor.Fill, Color = Palette.Panel.WithAlpha(0.95f), CatchesPointers = true, Shown = false },
            ChallengeModePanel = new ChallengeModePanel(),
            GameModePanel = new GameModePanel(),
            MapSelectPanel = new MapSelectPanel(),
            MultiBetPanel = new MultiBetPanel(),
            CarInteriorPanel = new CarInteriorPanel(),
            MainCharacterCustomizationPanel = new MainCharacterCustomizationPanel(),
            UserPanel = new UserPanel(),
            // Below the way back: until the race loads the player may leave.
            LoadingPanel = new LoadingPanel(),
            BackButton = new BackButton { OnClick = OnBackPressed },
            BottomPanel = new BottomPanel(),
            MainFloating = new Element
            {
                Anchor = Anchor.Fill,
                Children =
                [
                    new GiftsButton { Dock = Anchor.Left, Position = new Vector2(40, 30) },
                    NoAdsButton = new SideButton(Icons.NoAdverts, "ID_NoAds", OnNoAdsPressed) { Dock = Anchor.Left, Position = new Vector2(40, -110) },
                    FuelOffer = new FuelOfferButton { Dock = Anchor.Left, Position = new Vector2(40, -250) },
                    SpecialOfferPanel = new SpecialOfferPanel { Anchor = Anchor.TopRight, Position = new Vector2(-379, -152) },
                ],
            },
            MissionPanel = new MissionPanel { Shown = false },
            GiftPanel = new GiftPanel(),
            LevelUpPanel = new LevelUpPanel((isGold, from, amount) =>
                Animate(isGold ? AnimationCurrencyType.Cash : AnimationCurrencyType.Diamond, from.CanvasPosition, amount)),
            // Above the gifts: their coins are seen to arrive.
            TopPanel = new TopPanel(),
            DownloadingPanel = new DownloadPanel(),
            Tutorial = new Tutorial(),
            // Between the badge and the balances, where no screen has a button.
            MissionNotifPanel = new MissionNotifPanel { Dock = Anchor.TopLeft, X = TopPanel.FreeFrom, RestY = -12 },
            // Above all that makes way for it.
            CarEntrance = new CarEntrance(),
            ProfileMainPanel = new ProfileMainPanel(),
            InfoPanel = new InfoPanel(),
            SettingsPanel = new SettingsPanel { OnClose = () => CloseModal(GarageScreen.Settings) },
            GasWarningPanel = new GasWarningPanel { OfferMore = race => SpecialFuelOfferPanel!.OfferMore(race) },
            SpecialFuelOfferPanel = new SpecialFuelOfferPanel(),
            SpecialCashOfferPanel = new SpecialCashOfferPanel(),
            SpecialDiamondOfferPanel = new SpecialDiamondOfferPanel(),
            NoAdsPopup = new NoAdsPopup(),
            ShopMainPanel.ShopPanel.Info,
            m_ShopPopup = new ShopPopup(),
            MultiBetPanel.MultiBetInfoPanel,
            MultiBetPanel.MultiBetCarEquipPanel,
            MultiBetPanel.ClaimPrizePanel,
            ConnectAccountPanel = new ConnectAccountPanel(),
            ConflictAccountPanel = new ConflictAccountPanel(),
            PracticeSignIn = new PracticeSignIn(),
            NicknamePanel = new NicknamePanel(),
            SharePanel = new SharePanel(),
            ReviewPanel = new ReviewPanel(),
            DeleteAccountPanel = new DeleteAccountPanel(),
            ApprovePanel = new ApprovePanel(),
            // Above every offer: a friend waits for the answer.
            NotifPanel = new NotifPanel { Dock = Anchor.Top, RestY = 20 },
            GiftReveal = new GiftReveal(),
            m_CoinFlight = new CoinFlight(),
            // Covers everything: notices and coins that the player has left behind don't belong to the race.
            SinglePlayerLoadingPanel = new SinglePlayerLoadingPanel(),
        ];
        m_RaceChoice = new RaceChoice(this);
        GiftPanel.DailyPanel.Granted += RevealGift;
    }

    /// <summary>That of the loaded garage; null during a race.</summary>
    public static IngarageUI? Instance { get; private set; }

    /// <summary>Developer setting: repeats the tour through the garage.</summary>
    public static bool ForceNewUserTutorial { get; set; }

    public ScreenStack Screens { get; }

    internal HomePrompts Prompts { get; }

    internal RaceLaunch RaceLaunch => m_RaceChoice.Launch;

    public GarageScreen GarageScreen => Screens.Current;

    public GarageControl GarageControl { get; }

    public Pressable BackButton { get; }

    public UserPanel UserPanel { get; }

    public TopPanel TopPanel { get; }

    public BottomPanel BottomPanel { get; }

    public MissionPanel MissionPanel { get; }

    public MissionNotifPanel MissionNotifPanel { get; }

    public ProfileMainPanel ProfileMainPanel { get; }

    /// <summary>The elements over the room that are only on the first screen.</summary>
    public Element MainFloating { get; }

    public GiftPanel GiftPanel { get; }

    public CustomizationPanel CustomizationPanel { get; }

    public LevelUpPanel LevelUpPanel { get; }

    public ShopMainPanel ShopMainPanel { get; }

    public LeaderboardPanel LeaderboardPanel { get; }

    /// <summary>Hides the room between two screens that cover it: it would only flash up.</summary>
    public Element RoomCover { get; }

    public GameModePanel GameModePanel { get; }

    public MapSelectPanel MapSelectPanel { get; }

    /// <summary>The bet rooms of online races.</summary>
    public MultiBetPanel MultiBetPanel { get; }

    public ChallengeModePanel ChallengeModePanel { get; }

    public SinglePlayerLoadingPanel SinglePlayerLoadingPanel { get; }

    /// <summary>Looks for an opponent.</summary>
    public LoadingPanel LoadingPanel { get; }

    public CarInteriorPanel CarInteriorPanel { get; }

    public MainCharacterCustomizationPanel MainCharacterCustomizationPanel { get; }

    public DownloadPanel DownloadingPanel { get; }

    public Tutorial Tutorial { get; }

    public SettingsPanel SettingsPanel { get; }

    public GasWarningPanel GasWarningPanel { get; }

    public SpecialFuelOfferPanel SpecialFuelOfferPanel { get; }

    /// <summary>The button for the removal of adverts between races.</summary>
    public SideButton NoAdsButton { get; }

    public FuelOfferButton FuelOffer { get; }

    public SpecialOfferPanel SpecialOfferPanel { get; }

    public SpecialCashOfferPanel SpecialCashOfferPanel { get; }

    public SpecialDiamondOfferPanel SpecialDiamondOfferPanel { get; }

    public NoAdsPopup NoAdsPopup { get; }

    public ReviewPanel ReviewPanel { get; }

    public ApprovePanel ApprovePanel { get; }

    public InfoPanel InfoPanel { get; }

    public Music Music { get; private set; } = null!;

    protected override void OnCreated()
    {
        Object.Add<AspectRatioHandler>();
        Music = Object.Add<Music>(music => (music.Piece, music.Sections) = ("Garage", 4));
        Localization.Instance.AddListener(Object);
        if (string.IsNullOrEmpty(Localization.Instance.CurrentLanguage)) Localization.Instance.ChooseLanguage();
        ChangeScreen(GarageScreen.Main, ScreenTransition.Push);
    }

    protected override void OnStarted()
    {
        InitPanels();
        AdManager.Instance.Init();
        ImageCache.Instance.UpdateCache();
        AspectRatioHandler.Instance.Init();
        AspectRatioHandler.Instance.ResolutionChanged += OnResolutionChanged;
        OnResolutionChanged(AspectRatioHandler.Instance.Resolution);
        // Before the services' news, by which the tour may go on.
        ReturnReport.Send();
        m_ShownCar.Start();
        m_ServiceNews.Start();
        m_MissionNews.Start();
        m_RewardedVideos.Start();
        m_StorePurchases.Start();
        RaceLaunch.Match.Listen();
        RaceLaunch.Links.Start();
        RateusManager.Instance.SetUICallback(() => ReviewPanel.UpdatePanel(true));
        NotificationMessage.Instance.Process();
        GameHost.Quit += RememberCar;
        GarageManager.GarageLoadCountInThisRun++;
        RefreshGUI();
        // If the answer got lost, it was found out during a race.
        if (OnlineServicePF.PlayerAccountJustDeleted) OpenDeleteAccountPanel();
    }

    protected override void OnFrame()
    {
        UpdateHandleUIs();
        InfoPanel.IsInTopBar = !IsCarInFront;
        // It is only seen over new levels because their coins fly there.
        TopPanel.Reachable = !LevelUpPanel.Shown;
        m_Surprises.Look();
        SuggestNext();
        if (!IsFirstScreenFree || CarEntrance.Shown || NotifPanel.IsAsking) PutOffLeaving();
        if (ForceNewUserTutorial && !InTutorial)
        {
            (ForceNewUserTutorial, Registry.TutorialShown) = (false, false);
            Tutorial.CheckTutorialShow();
        }

        if (Focus.IsTyping || AdManager.Instance.IsShowing) return;
        if (Input.WasPressed(Key.Escape) || Input.WasPressed(Key.PadEast)) GoBack();
    }

    /// <summary>Saves now, since a minimised game may be killed without notice.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) RememberCar();
    }

    protected override void OnDestroyed()
    {
        GameHost.Quit -= RememberCar;
        m_ShownCar.Stop();
        m_ServiceNews.Stop();
        m_MissionNews.Stop();
        m_RewardedVideos.Stop();
        m_StorePurchases.Stop();
        RaceLaunch.Match.StopListening();
        RaceLaunch.Links.Stop();
        RateusManager.Instance.SetUICallback(null);
        Localization.Instance.RemoveListener(Object);
        Localization.Instance.LocalizeChanged -= OnLocalizeChanged;
        SettingsManager.Instance.OnSpeedUnitSettingChanged -= OnSpeedUnitChanged;
        if (Instance == this) Instance = null;
    }

    /// <summary>
    /// Moves the keyboard focus to the main button of the first screen, so that Enter continues there. Who opened a window with keys
    /// goes on where they were.
    /// </summary>
    private void SuggestNext()
    {
        var isLost = (Focus.Current, Focus.Suggested) switch
        {
            (null, null) => true,
            (not null, not null) => false,
            // Who walks about on this screen keeps the mark, though what was suggested last has gone with its page.
            _ => !m_WasFirstScreenFree,
        };
        if (IsFirstScreenFree && isLost) Focus.Suggest(Tutorial.Entry ?? BottomPanel.NextButton);
        m_WasFirstScreenFree = IsFirstScreenFree;
    }

    private void InitPanels()
    {
        BottomPanel.InitPanel();
        SettingsPanel.InitPanel();
        ApprovePanel.InitPanel(Color.Black with { A = 240 });
        ApprovePanel.OnClosedEvent += () => Screens.Forget(GarageScreen.Approve);
        GasWarningPanel.Closed += () => Screens.Forget(GarageScreen.FuelWarning);
        Localization.Instance.LocalizeChanged += OnLocalizeChanged;
        SettingsManager.Instance.OnSpeedUnitSettingChanged += OnSpeedUnitChanged;
    }

    private static void RememberCar() => GarageManager.Instance?.RememberCar();

    private void OnResolutionChanged(Resolution resolution) => SettingsPanel.AdjustPanelLayout();

    /// <summary>The settings open over missions that name a speed, and over the length of the next challenge.</summary>
    private void OnSpeedUnitChanged()
    {
        MissionPanel.UpdatePanel();
        if (ChallengeModePanel.Shown) ChallengeModePanel.Refresh();
    }

    private void OnLocalizeChanged()
    {
        RefreshGUI();
        CustomizationPanel.Refresh();
        if (LeaderboardPanel.Shown) LeaderboardPanel.UpdatePanel(true);
        SettingsPanel.UpdateLocalization();
        BottomPanel.UpdateBottomPanelLocalization();
        MissionPanel.UpdatePanel();
        SocialPanel.UpdateSocialLocalization();
        m_RaceChoice.Refresh();
    }
}
