using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>The garage's whole interface: it holds every panel and leads from screen to screen.</summary>
public sealed partial class IngarageUI : Canvas
{
    static IngarageUI() => HostReset.Register(() => Instance = null);

    public IngarageUI()
    {
        Instance = this;
        Screens = new ScreenStack(new ScreenPanels(this));
        Children =
        [
            GarageControl = new GarageControl(),
            m_DoorLabels = new DoorLabels(),
            ShopMainPanel = new ShopMainPanel(),
            ChallengeModePanel = new ChallengeModePanel(),
            GameModePanel = new GameModePanel(),
            MapSelectPanel = new MapSelectPanel(),
            SinglePlayerLoadingPanel = new SinglePlayerLoadingPanel(),
            CarInteriorPanel = new CarInteriorPanel(),
            UserPanel = new UserPanel(),
            TopPanel = new TopPanel(),
            BottomPanel = new BottomPanel(),
            DownloadingPanel = new DownloadPanel(),
            Tutorial = new Tutorial(),
            SettingsPanel = new SettingsPanel(),
            GasWarningPanel = new GasWarningPanel(),
            ApprovePanel = new ApprovePanel(),
            InfoPanel = new InfoPanel(),
        ];
    }

    /// <summary>The loaded garage's, or nothing during a race.</summary>
    public static IngarageUI? Instance { get; private set; }

    public ScreenStack Screens { get; }

    public GarageScreen GarageScreen => Screens.Current;

    /// <summary>The kind of race that the player has chosen.</summary>
    public GameMode GameMode { get; set; }

    public GarageControl GarageControl { get; }

    public UserPanel UserPanel { get; }

    public TopPanel TopPanel { get; }

    public BottomPanel BottomPanel { get; }

    public ShopMainPanel ShopMainPanel { get; }

    public GameModePanel GameModePanel { get; }

    public MapSelectPanel MapSelectPanel { get; }

    public ChallengeModePanel ChallengeModePanel { get; }

    public SinglePlayerLoadingPanel SinglePlayerLoadingPanel { get; }

    public CarInteriorPanel CarInteriorPanel { get; }

    public DownloadPanel DownloadingPanel { get; }

    public Tutorial Tutorial { get; }

    public SettingsPanel SettingsPanel { get; }

    public GasWarningPanel GasWarningPanel { get; }

    public ApprovePanel ApprovePanel { get; }

    public InfoPanel InfoPanel { get; }

    public void ChangeScreen(GarageScreen screen, ScreenTransition screenTransition, Action? enterCallback = null) =>
        Screens.ChangeScreen(screen, screenTransition, enterCallback);

    protected override void OnCreated() => ChangeScreen(GarageScreen.Main, ScreenTransition.Push);

    protected override void OnFrame() => UpdateHandleUIs();

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
