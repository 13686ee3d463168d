using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race.Interface;

/// <summary>What the player sees and presses while driving.</summary>
public sealed partial class HUDPanel : Element
{
    private static readonly Color m_Quiet = Palette.Chalk.WithAlpha(0.8f);

    /// <summary>What makes room while a pause or an offer covers the road.</summary>
    private readonly Element m_Driving;

    public HUDPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 230) },
            BottomScrim(),
            DangerHUD = new Vignette { Anchor = Anchor.Fill, Color = new Color(184, 16, 36, 178), Shown = false, Alpha = 0 },
            Thunder = new Image { Anchor = Anchor.Fill, Color = Color.White.WithAlpha(0.35f), Shown = false },
            m_Driving = new Element
            {
                Anchor = Anchor.Fill,
                Children =
                [
                    AutoThrottle = new TouchArea { Size = new Vector2(900, 480), Y = 60 },
                    m_Controls = new Element { Anchor = Anchor.Fill, Children = [.. CreateControls()] },
                    NitroMain = new NitroGauge { Anchor = Anchor.Left },
                    SuperNitroMain = new NitroGauge { Anchor = Anchor.Left, Color = Palette.Orange, Shown = false },
                    .. CreateReadouts(),
                    .. CreateScores(),
                    .. CreateChallengeLine(),
                    ChallengePanel = new ChallengePanel(),
                ],
            },
            .. CreatePause(),
        ];
        BindControls();
    }

    public ChallengePanel ChallengePanel { get; }

    protected override void OnCreated()
    {
        var settings = SettingsManager.Instance;
        settings.OnControlsChanged += UpdateControls;
        settings.OnMirrorSettingChanged += AdjustMirrors;
        settings.OnSpeedUnitSettingChanged += CheckSpeedUnit;
    }

    protected override void OnStarted()
    {
        if (Race is { } race) Listen(race);
        OnPowerUpsSet();
        CheckSpeedUnit();
        AdjustMirrors();
        ChallengePrepare();
    }

    protected override void OnDestroyed()
    {
        var settings = SettingsManager.Instance;
        settings.OnControlsChanged -= UpdateControls;
        settings.OnMirrorSettingChanged -= AdjustMirrors;
        settings.OnSpeedUnitSettingChanged -= CheckSpeedUnit;
        if (Race is { } race) StopListening(race);
    }

    protected override void OnFrame()
    {
        if (IngameUI.IsLoading()) return;
        m_Driving.Shown = !PausePanel.Shown && Race is not { IsFakePaused: true };
        TakeKeys();
        Drive();
        ShowSpeed();
        ShowCombo();
        ShowNitro();
        ShowOpposingLane();
        ShowTimeRemaining();
    }

    /// <summary>Sets everything up for a race that is about to start.</summary>
    public void InitPanel()
    {
        UpdateControls();
        m_ScoreShown = 0;
        m_LastNitroValue = 0;
        (SpeedText.Value, GearText.Value, ScoreText.Value) = (0, 1, 0);
        foreach (var pedal in (Pedal[])[GasMain, BreakMain, ButtonLeft, ButtonRight]) (pedal.Scale, pedal.Shine) = (Vector2.One, 0);
        NitroMain.Reset();
        SuperNitroMain.Reset();
        AnalogJoystick.Color = WheelImage.Color = Color.White;
        HornImage.Color = m_HornColor;
        PauseButton.Shown = PausePanel.Shown = ComboText.Shown = false;
        BottomBG.Position = m_BottomBarDown;
        ComboFinishedText.Position = m_ComboTotalStart;
        FPSText.Shown = Registry.ShowFPS;
    }

    private static GameManager? Race => GameManager.Instance;

    private static IngameUI IngameUI => IngameUI.Instance!;

    private static Scrim BottomScrim() => new()
    {
        Dock = Anchor.AlongBottom, Size = new Vector2(0, 400), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.82f),
    };

    private static Label Caption(string key, Anchor anchor, Vector2 position, TextAlign align = TextAlign.Left) => new Label
    {
        Dock = anchor, Position = position, Size = new Vector2(260, 28), FontSize = TextSize.Label, Weight = FontWeight.SemiBold,
        Tracking = 0.06f, Color = m_Quiet, Align = align,
    }.Localized(key, GuiLocalize.CaseType.AllUpper);

    private void Listen(GameManager race)
    {
        race.ScoreChanged += OnScoreChanged;
        race.OverTook += OnOverTook;
        race.ComboFinished += OnComboFinished;
        race.OpposingLaneStarted += OnOpposingLaneStarted;
        race.OpposingLaneFinished += OnOpposingLaneFinished;
        race.OpposingLaneEntered += OnOpposingLaneEntered;
        race.OpposingLaneLeft += OnOpposingLaneLeft;
        race.CheckpointPassed += CheckpointPassed;
        race.PlayerCrashed += OnPlayerCrash;
        race.PowerUpsSet += OnPowerUpsSet;
        race.LightningOccured += OnLightningOccured;
    }

    private void StopListening(GameManager race)
    {
        race.ScoreChanged -= OnScoreChanged;
        race.OverTook -= OnOverTook;
        race.ComboFinished -= OnComboFinished;
        race.OpposingLaneStarted -= OnOpposingLaneStarted;
        race.OpposingLaneFinished -= OnOpposingLaneFinished;
        race.OpposingLaneEntered -= OnOpposingLaneEntered;
        race.OpposingLaneLeft -= OnOpposingLaneLeft;
        race.CheckpointPassed -= CheckpointPassed;
        race.PlayerCrashed -= OnPlayerCrash;
        race.PowerUpsSet -= OnPowerUpsSet;
        race.LightningOccured -= OnLightningOccured;
    }
}
