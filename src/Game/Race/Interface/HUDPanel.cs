using Duneshift.Engine.Interface;
using Duneshift.Game.Online.Screens;

namespace Duneshift.Game.Race.Interface;

/// <summary>The display while driving. Arranges its parts and updates them in order.</summary>
public sealed partial class HUDPanel : Element
{
    /// <summary>The parts that are hidden during a pause or an offer.</summary>
    private readonly Element m_Driving;

    /// <summary>What belongs to the driver's seat, and makes no sense while the view coasts on without the car.</summary>
    private readonly Element m_Seat;

    public HUDPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 210), Top = Palette.Ink.WithAlpha(0.5f) },
            new Scrim
            {
                Dock = Anchor.AlongBottom, Size = new Vector2(0, 320), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.66f),
            },
            DangerHUD = new TimeAlarm(),
            Thunder = new LightningFlash(),
            m_Driving = new Element
            {
                Anchor = Anchor.Fill,
                Children =
                [
                    AutoThrottle = new BrakePad(),
                    m_Seat = new Element
                    {
                        Anchor = Anchor.Fill,
                        Children =
                        [
                            m_PointerControls = new Element
                            {
                                Anchor = Anchor.Fill,
                                Children =
                                [
                                    .. CreatePedals(),
                                    ButtonControls = CreateSteeringButtons(),
                                    AnalogControls = new SteeringStick(),
                                    WheelControls = new SteeringWheel(),
                                ],
                            },
                            // In front of the areas that steer, which reach up to it in a wide window.
                            GearMain = new GearButtons(),
                            HornImage = new HornButton(),
                            Nitro = new NitroButton(),
                            SpeedMain = new SpeedDisplay(),
                        ],
                    },
                    FPSText = new FrameRateLabel(),
                    ScoreMain = new ScoreDisplay(),
                    new ComboDisplay(),
                    OpposingLaneMain = new OpposingLaneDisplay(),
                    ChallengeHUD = new ChallengeGoal(),
                    ChallengePanel = new ChallengePanel(),
                    MultiplayerPanel = new MultiplayerPanel(),
                ],
            },
            .. CreatePause(),
        ];
        AutoThrottle.Pressed += OnAutoThrottleBreakDown;
        AutoThrottle.Released += OnAutoThrottleBreakUp;
        Nitro.Pressed += OnNitroClick;
    }

    public TimeAlarm DangerHUD { get; }

    public LightningFlash Thunder { get; }

    public BrakePad AutoThrottle { get; }

    public GearButtons GearMain { get; }

    public Element ButtonControls { get; }

    public SteeringStick AnalogControls { get; }

    public SteeringWheel WheelControls { get; }

    public HornButton HornImage { get; }

    public NitroButton Nitro { get; }

    public SpeedDisplay SpeedMain { get; }

    public Label FPSText { get; }

    public ScoreDisplay ScoreMain { get; }

    public OpposingLaneDisplay OpposingLaneMain { get; }

    public ChallengeGoal ChallengeHUD { get; }

    public ChallengePanel ChallengePanel { get; }

    /// <summary>Both cars of a race of two on their way.</summary>
    public MultiplayerPanel MultiplayerPanel { get; }

    /// <summary>The steering control.</summary>
    public Element SteeringControl => SettingsManager.Instance.SteeringMode switch
    {
        SteeringMode.Buttons => ButtonLeft,
        SteeringMode.Wheel => WheelControls,
        _ => AnalogControls,
    };

    private static GameManager? Race => GameManager.Instance;

    private static IngameUI IngameUI => IngameUI.Instance!;

    private static bool IsRunning => Race?.RaceState == EnRaceState.Running;

    private bool IsDriving => !PausePanel.Shown && Race is not { IsFakePaused: true };

    /// <summary>Sets everything up for a race that is about to start.</summary>
    public void InitPanel()
    {
        UpdateControls();
        m_PointerControls.Alpha = ControlsNeeded;
        FPSText.Shown = Registry.ShowFPS;
    }

    /// <summary>Arranges the controls for the player's settings.</summary>
    public void UpdateControls()
    {
        var settings = SettingsManager.Instance;
        var steering = settings.SteeringMode;
        var autoThrottle = settings.AutoThrottle;
        GearMain.Shown = !settings.AutoTransmission;
        GasMain.Shown = BreakMain.Shown = !autoThrottle;
        AnalogControls.Shown = steering == SteeringMode.Analog;
        ButtonControls.Shown = steering == SteeringMode.Buttons;
        WheelControls.Shown = steering == SteeringMode.Wheel;
        AutoThrottle.Shown = LeftCollider.Shown = RightCollider.Shown = autoThrottle;

        var layout = ControlLayout.Current;
        (BreakMain.Anchor, BreakMain.Position) = (layout.BrakeAnchor, layout.Brake);
        Nitro.Position = layout.Nitro;
        // It is counted from the middle, but stands beside what keeps to the left edge.
        if (layout.Gear is { } gear) GearMain.Position = gear + new Vector2(Canvas.LeastUnitsAcross / 2, 0);
        ButtonLeft.Position = layout.Left;
        WheelControls.Position = layout.Wheel;
        (ButtonRight.Anchor, ButtonRight.Position) = (layout.RightAnchor, layout.Right);
        m_GasPressed = autoThrottle;
    }

    /// <summary>Switches the mirrors on or off.</summary>
    public void AdjustMirrors() => UserCar?.SetMirrorCamActive(SettingsManager.Instance.MirrorsOn);

    protected override void OnCreated()
    {
        var settings = SettingsManager.Instance;
        settings.OnControlsChanged += UpdateControls;
        settings.OnMirrorSettingChanged += AdjustMirrors;
    }

    protected override void OnStarted() => AdjustMirrors();

    protected override void OnFrame()
    {
        if (IngameUI.IsLoading()) return;
        if (UserCar is not { } car || !IsDriving) return;
        TakeKeys(car);
        Drive(car);
    }

    /// <summary>Only now is it known whether a pause begins or ends with this picture.</summary>
    protected override void OnLateFrame()
    {
        m_Driving.Shown = IsDriving;
        // The key then ends the race.
        m_PauseKey.Shown = !IngameUI.RewardPanel.Shown;
        // Only out of sight: a finger that stays on the pedal goes on when the car is back.
        m_Seat.Alpha = Race is { CrashCam.Active: true } ? 0 : 1;
    }

    protected override void OnDestroyed()
    {
        var settings = SettingsManager.Instance;
        settings.OnControlsChanged -= UpdateControls;
        settings.OnMirrorSettingChanged -= AdjustMirrors;
    }
}
