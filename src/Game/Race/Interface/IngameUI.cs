using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Menus;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Progression;
using Duneshift.Game.Social;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The race's whole interface: it holds every panel and shows the right ones as the race goes on.</summary>
public sealed partial class IngameUI : Canvas, ISalesFloor
{
    private readonly Element m_TopScrim;
    private MultiplierOffer m_MultiplierOffer = null!;
    private bool m_WasByGamepad;

    static IngameUI() => HostReset.Register(() => Instance = null);

    public IngameUI()
    {
        Instance = this;
        Children =
        [
            BrokenGlass = new CrackedGlass { Anchor = Anchor.Fill, Shown = false },
            HUDPanel = new HUDPanel { Shown = false },
            MultiReadyPanel = new MultiReadyPanel(),
            new OverCars(),
            ChatPanel = new ChatPanel(ChatContext.Ingame),
            // Below the words that tell how it ended.
            FlashImage = new CameraFlash(),
            RaceTextsMain = new RaceTexts(),
            // A race of two goes on beneath it.
            MultiplayerPauseBG = new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.2f), CatchesPointers = true, Shown = false },
            // Below the results, whose own texts need no darkness.
            m_TopScrim = new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 230), Shown = false },
            SinglePanel = new SinglePanel { Shown = false },
            ChallengeResultPanel = new ChallengeResultPanel { Shown = false },
            MultiResultPanel = new MultiResultPanel(),
            MultiplierPanel = new MultiplierPanel { Shown = false },
            RewardPanel = new RewardPanel { Shown = false },
            TutorialSinglePanel = new TutorialSinglePanel(),
            DrivingLessons = new Element
            {
                Anchor = Anchor.Fill, Children = [TutorialRadarPanel = new TutorialRadarPanel(), TutorialPanel = new TutorialPanel()],
            },
            LevelUpPanel = new LevelUpPanel(Animate),
            MultiResultPanel.ClaimPrizePanel,
            // Above the new level: what it brings is seen to arrive.
            Money = new MoneyCounters(),
            ProfileMainPanel = new ProfileMainPanel(),
            SettingsPanel = new SettingsPanel { OnClose = ToggleSettings },
            // Between the combo and the pause button, over no car. Above the settings, where another way of steering completes a mission.
            MissionNotifPanel = new MissionNotifPanel { Dock = Anchor.Top, X = 490, RestY = -20 },
            GasWarningPanel = new GasWarningPanel { OfferMore = OfferMoreFuel, IsAfterRace = () => Race is { IsRunOver: true } },
            SpecialFuelOfferPanel = new SpecialFuelOfferPanel(),
            SpecialCashOfferPanel = new SpecialCashOfferPanel(),
            SpecialDiamondOfferPanel = new SpecialDiamondOfferPanel(),
            NoAdsPopup = new NoAdsPopup(),
            ApprovePanel = new ApprovePanel(),
            NotifPanel = new NotifPanel(isOnResult: true) { Dock = Anchor.Top, RestY = 11 },
            SystemMessageText = new SystemMessage(),
            GuiBlocker = new LoadingCover { Shown = false },
        ];
    }

    public static IngameUI? Instance { get; private set; }

    public HUDPanel HUDPanel { get; }

    public SinglePanel SinglePanel { get; }

    public ChallengeResultPanel ChallengeResultPanel { get; }

    public MultiResultPanel MultiResultPanel { get; }

    /// <summary>Either racer's, over the result.</summary>
    public ProfileMainPanel ProfileMainPanel { get; }

    /// <summary>The count before the start, and who is ready for it.</summary>
    public MultiReadyPanel MultiReadyPanel { get; }

    public ChatPanel ChatPanel { get; }

    public RewardPanel RewardPanel { get; }

    public MultiplierPanel MultiplierPanel { get; }

    public LevelUpPanel LevelUpPanel { get; }

    public SettingsPanel SettingsPanel { get; }

    public ApprovePanel ApprovePanel { get; }

    public GasWarningPanel GasWarningPanel { get; }

    public SpecialFuelOfferPanel SpecialFuelOfferPanel { get; }

    public SpecialCashOfferPanel SpecialCashOfferPanel { get; }

    public SpecialDiamondOfferPanel SpecialDiamondOfferPanel { get; }

    public NoAdsPopup NoAdsPopup { get; }

    /// <summary>Everything that teaches while the car drives.</summary>
    public Element DrivingLessons { get; }

    public TutorialPanel TutorialPanel { get; }

    public TutorialRadarPanel TutorialRadarPanel { get; }

    public TutorialSinglePanel TutorialSinglePanel { get; }

    public PreviewPanel PreviewPanel => SettingsPanel.Preview;

    public Element GuiBlocker { get; }

    /// <summary>The windscreen after a fatal crash.</summary>
    public CrackedGlass BrokenGlass { get; }

    public Element MultiplayerPauseBG { get; }

    public RaceTexts RaceTextsMain { get; }

    public MissionNotifPanel MissionNotifPanel { get; }

    public MoneyCounters Money { get; }

    /// <summary>A friend's call, which leads from a result to the garage.</summary>
    public NotifPanel NotifPanel { get; }

    public SystemMessage SystemMessageText { get; }

    public CameraFlash FlashImage { get; }

    /// <summary>Whether a window covers the race's result. Then no other one opens by itself.</summary>
    internal bool IsResultCovered => Popup.IsAnyOpen || LevelUpPanel.Shown || MultiplierPanel.Shown || ProfileMainPanel.Shown || ApprovePanel.IsOpen
        || SettingsPanel.IsOpen || AdManager.Instance.IsShowing;

    /// <summary>
    /// A new level or a room's prize is there to be taken, and a bot can wait for that. A person would stand on the road meanwhile; then
    /// the next result or the garage shows it again.
    /// </summary>
    private bool IsRewarding => MultiplayerManager.CreateFakeOpponent && (LevelUpPanel.Shown || MultiResultPanel.ClaimPrizePanel.Shown);

    private static GameManager? Race => GameManager.Instance;

    /// <summary>Nobody shall stop a race by a slip of the thumb: then only the gamepad's start button does.</summary>
    private bool IsDriving => Race is { RaceState: EnRaceState.Preparing or EnRaceState.Running } && !IsResultCovered && !ChatPanel.IsOpen && !RewardPanel.Shown;

    /// <summary>Scenes replace each other between two frames, so nobody ever sees one loading.</summary>
    public static bool IsLoading() => false;

    public static bool Pause() => Race?.PauseGame() == true;

    public static void Resume() => Race?.ResumeGame();

    public static string ConvertMinusString(int item) => item < 0 ? "-" : $"{item}";

    /// <summary>A place in the window as the way from an element's pivot.</summary>
    public static Vector2 GetMouseRectPosition(Element rect, Vector2 position) => rect.ToLocal(position);

    /// <summary>Where an element of <paramref name="from"/>'s parent must stand to be seen at another element's place.</summary>
    public static Vector2 SwitchToRectTransform(Element to, Element from)
    {
        var way = from.ToLocal(to.ToScreen(Vector2.Zero));
        return from.Position + way;
    }

    public void ToggleSettings()
    {
        SettingsPanel.TogglePanel();
        if (!GameManager.IsDuel) HUDPanel.PauseText.Shown = !SettingsPanel.IsOpen;
        else if (!SettingsPanel.IsOpen) MultiplayerPauseBG.Shown = false;
    }

    public void GoToGarage(bool showAd)
    {
        // Settle the bet before the advert: the race could start during it, and then quitting would cost the stake.
        if (GameManager.IsDuel && MultiplayerManager.IsBetSystemActive && Race is { IsOver: false })
            OnlineServicePF.ResolveLastBet(isBeforeStart: Race.RaceState == EnRaceState.Preparing);
        // Without a crash, this is how a test drive ends.
        if (GameManager.IsTestDriveMode) Race?.CountTestDrive();
        // Don't let the opponent wait until the advert is over.
        if (GameManager.IsDuel) MultiplayerManager.Disconnect();
        if (showAd) AdManager.Instance.ShowInterstitial(then: LeaveRace);
        else LeaveRace();
    }

    public void RestartRace()
    {
        // A friend who calls just now would wait in vain.
        NotifPanel.Dismiss();
        LoadLevel(GameManager.RaceSceneName);
    }

    /// <summary>Every way into another race leads through here: with an empty tank the player chooses first.</summary>
    public void AskForFuel(Action race)
    {
        if (GameManager.IsTestDriveMode)
        {
            race();
            return;
        }

        // Show the balances with every offer that may cost something.
        if (GasWarningPanel.IsTankEmpty) UpdateOnlineServiceMoney();
        GasWarningPanel.Ask(race);
    }

    public bool CheckOnline()
    {
        if (OnlineServicePF.IsLoggedIn()) return true;
        SoundManager.Instance.Play(MenuSound.Locked);
        Tell(BackendClient.Hindrance);
        return false;
    }

    public void AskToPay(string thing, string question, int price, bool inDiamonds, Action pay) => ApprovePanel.Show(
        Utility.AskPrice(question, price, inDiamonds), thing, ApprovePanel.ApprovePanelType.YesNo,
        isYes =>
        {
            if (isYes) pay();
        });

    public void NotEnoughVirtualCurrencyOffer(bool diamond, int amount)
    {
        CurrencyOfferPanel offer = diamond ? SpecialDiamondOfferPanel : SpecialCashOfferPanel;
        offer.SetDesiredPrice(amount);
        offer.UpdatePanel(true);
    }

    /// <summary>Closes what was to make another race possible: nobody should pay for one that won't come.</summary>
    internal void CloseOffers()
    {
        Popup[] offers = [SpecialDiamondOfferPanel, SpecialCashOfferPanel, GasWarningPanel];
        if (!Array.Exists(offers, offer => offer.Shown)) return;
        // Who has just paid is still told what they get.
        if (PracticeShop.Instance.Window is { IsConfirmed: false } checkout) checkout.Leave();
        if (ApprovePanel.IsOpen) ApprovePanel.Close();
        foreach (var offer in offers) offer.UpdatePanel(false);
    }

    public void Tell(string key) => ShowSystemMessage(Localization.Localize(key));

    public void LoadLevel(string levelName)
    {
        EndRun();
        Race?.TimeResume();
        GuiBlocker.Shown = true;
        SceneLoader.Load(levelName);
    }

    /// <summary>Shows new levels, if there are any and no other window is open. Otherwise the garage shows them.</summary>
    internal void CelebrateLevel() =>
        LevelUpPanel.UpdatePanel(OnlineServicePF.LastClaimedLevelXp, OnlineServicePF.MyXp, () => IsResultCovered);

    /// <summary>Lets the player multiply what the race has paid.</summary>
    /// <param name="mode">The name of the kind of race in reports.</param>
    public void OfferMultiplier(string mode, int amount)
    {
        MultiplierPanel.UpdatePanel(true, amount);
        HastyPresses.Ignore(ResultPanel.SecondsToSee);
        Analytics.Instance.SendMultiplierShown(mode, amount);
    }

    public void ShowSystemMessage(string text) => ShowSystemMessage(text, Vector2.Zero);

    public void ShowSystemMessage(string text, Vector2 initialPos) => SystemMessageText.Show(text, initialPos);

    /// <summary>Animates coins or diamonds from an element to their counter.</summary>
    public void Animate(bool isGold, Element from, int moneyAmount) => Money.Fly(isGold, from, moneyAmount);

    public void UpdateCurrencyTexts(bool isEnabled) => Money.Shown = m_TopScrim.Shown = isEnabled;

    public void UpdateOnlineServiceMoney()
    {
        Money.Update();
        UpdateCurrencyTexts(true);
    }

    private void OfferMoreFuel(Action race)
    {
        // An opponent who wants a rematch doesn't wait for it.
        if (GameManager.IsDuel)
        {
            race();
            return;
        }

        UpdateOnlineServiceMoney();
        SpecialFuelOfferPanel.OfferMore(() =>
        {
            HideMoney();
            race();
        });
    }

    /// <summary>Only results keep the balances in sight.</summary>
    private void HideMoney() => UpdateCurrencyTexts(Race is { RaceState: EnRaceState.PostFinished });

    protected override void OnCreated()
    {
        Object.Add<AspectRatioHandler>();
        Localization.Instance.AddListener(Object);
        Localization.Instance.LocalizeChanged += OnLocalizeChanged;
        if (string.IsNullOrEmpty(Localization.Instance.CurrentLanguage)) Localization.Instance.ChooseLanguage();
    }

    protected override void OnStarted()
    {
        AspectRatioHandler.Instance.Init();
        AdManager.Instance.Init();
        m_MultiplierOffer = new MultiplierOffer();
        FirstRaceReport.Start();
        BrokenGlass.Rehearse();
        RewardPanel.Rehearse();
        HUDPanel.Shown = true;
        HUDPanel.InitPanel();
        SettingsPanel.InitPanel();
        ApprovePanel.InitPanel(Color.Black with { A = 240 });
        GasWarningPanel.Closed += HideMoney;
        TutorialPanel.InitPanel();
        Listen();
        Money.Update();
        ShowGoal();
        ShowLessons();
        PrepareStart();
    }

    protected override void OnFrame()
    {
        // Its battery may be empty: nobody steers until it is back, or the keys are found. One that isn't used may switch itself off.
        if (m_WasByGamepad && !Input.HasGamepad)
        {
            HoldRace();
            RewardPanel.StopClock();
        }

        // Who is busy in another window can't steer either.
        if (!Input.HasFocus) HoldRace();
        // The countdown can't be held, but the race after it.
        m_WasByGamepad = (Input.HasGamepad && Input.IsByGamepad) || (m_WasByGamepad && Race is { RaceState: EnRaceState.Preparing });
        // The next race would run beneath it, or after the player has left.
        if (AdManager.Instance.IsShowing) return;
        if (MultiplayerManager.IsRematchAgreed && !GuiBlocker.Shown && !IsRewarding && GameManager.IsDuel
            && Race is { RaceState: EnRaceState.PostFinished }) RestartRace();
        if (IsLoading() || Focus.IsTyping) return;
        var isBack = Input.WasPressed(Key.Escape) || Input.WasPressed(Key.PadStart) || (Input.WasPressed(Key.PadEast) && !IsDriving);
        if (isBack && (ApprovePanel.IsOpen || !Popup.CloseFront()))
            HUDPanel.GoBack();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused) HoldRace();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        Localization.Instance.RemoveListener(Object);
        Localization.Instance.LocalizeChanged -= OnLocalizeChanged;
        if (Instance == this) Instance = null;
    }

    /// <summary>Pauses a race that the player can't drive now.</summary>
    private void HoldRace()
    {
        // The continue offer holds the race already, and a duel can't be held.
        if (!GameManager.IsDuel && Pause()) HUDPanel.PauseUI();
    }

    private void LeaveRace()
    {
        Analytics.Instance.SendFunnelEvent(FunnelEvent.quit_pressed);
        LoadLevel(GameManager.GarageSceneName);
    }

    /// <summary>The garage follows the link, also if the player answers the question with No and comes there later.</summary>
    private void OnDeepLinkActivated()
    {
        // It counts, also if the video on the screen was to continue it.
        var isRunOver = Race is { IsRunOver: true };
        AdManager.Instance.AfterVideo(this, () =>
        {
            if (isRunOver) Race?.FinishGame();
            // Who starts the game a second time, for another server, may have forgotten this race.
            var mayBeForgotten = DeepLinkManager.Instance.OtherServer != null && Race is { RaceState: EnRaceState.Running or EnRaceState.Paused };
            if (mayBeForgotten) HoldRace();
            if (mayBeForgotten || Race is { HasOpenStake: true }) HUDPanel.OnExitPressed();
            else GoToGarage(showAd: false);
        });
    }

    /// <summary>Who reads a result can still go home in time for it.</summary>
    private void OnFriendCalls(string text, string picture, DriverName name, Action<bool> answer)
    {
        if (Race is not { RaceState: EnRaceState.PostFinished }) return;
        SoundManager.Instance.Play(MenuSound.Chat);
        // A duel's title in the middle must stay legible, and so must a window that covers it.
        if (GameManager.IsDuel) NotifPanel.RestY = IsResultCovered ? 11 : -215;
        NotifPanel.Show(text, picture, name, NotifPanel.NotifPanelType.Go, isYes =>
        {
            answer(isYes);
            // The friend doesn't wait until an advert is over.
            if (isYes) GoToGarage(showAd: false);
        });
    }

    private void OnFriendGone() => NotifPanel.Dismiss();

    private void OnLocalizeChanged()
    {
        SettingsPanel.UpdateLocalization();
        HUDPanel.CheckSpeedUnit();
    }
}
