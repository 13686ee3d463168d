/*
 * Fills the speed, gear, revolutions and nitro displays from the player's car, and shows the
 * lightning image for a moment when it strikes. ShowSpeed and ShowNitro fetch the current values
 * at each call. The unit is cached in m_SpeedUnit, so CheckSpeedUnit has to run again after the
 * setting changes. OnPowerUpsSet sets m_SuperNitroActive, which decides which of the two nitro
 * gauges is fed. CreateReadouts assigns the labels and must be enumerated before they are used.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race.Interface;

/// <summary>Speed, gear, revolutions and nitro.</summary>
public sealed partial class HUDPanel
{
    /// <summary>
    /// InSpeedUnit divides by this for miles: 161 km/h gives 100. It also drops the sign, so
    /// reversing reads as a positive speed.
    /// </summary>
    private const float KilometresPerMile = 1.61f;

    private SpeedUnit m_SpeedUnit;
    /// <summary>
    /// Whole part of the nitro last drawn; ShowNitro redraws only when it differs.
    /// </summary>
    private int m_LastNitroValue;

    public SpeedUnit GetSpeedUnit => m_SpeedUnit;

    public Element SpeedMain { get; private set; } = null!;

    public NumberLabel SpeedText { get; private set; } = null!;

    public NumberLabel GearText { get; private set; } = null!;

    public Label SpeedTitleText { get; private set; } = null!;

    public RpmBar SpeedBar { get; private set; } = null!;

    public Image Thunder { get; }

    public Label FPSText { get; private set; } = null!;

    private GearStroke GearStroke { get; set; } = null!;

    /// <summary>Lets the mirrors show the road, or rest.</summary>
    public void AdjustMirrors() => UserCar?.SetMirrorCamActive(SettingsManager.Instance.MirrorsOn);

    public void CheckSpeedUnit()
    {
        m_SpeedUnit = Registry.SpeedUnit;
        SpeedTitleText.Text = m_SpeedUnit == SpeedUnit.Mph ? "MPH" : "KMH";
    }

    /// <summary>A speed as the player wants to read it.</summary>
    public int InSpeedUnit(float kmh) => (int)MathF.Round(MathF.Abs(m_SpeedUnit == SpeedUnit.Mph ? kmh / KilometresPerMile : kmh));

    private void ShowSpeed()
    {
        // Refreshed every 30 frames, so the figure stays readable. The lower bound of 0.001 avoids
        // dividing by zero; 30 pictures in 0.5 seconds give 60.
        if (FPSText.Shown && Clock.Frame % 30 == 0) FPSText.Text = $"{DrawRate.Pictures / Math.Max(0.001, DrawRate.Seconds):0} FPS";
        if (UserCar is not { } car) return;
        SpeedText.Value = InSpeedUnit(car.ForwardSpeedKmhSmooth);
        // A car that only shifts by itself hides the gear, its stroke and the revolutions. Without
        // a VehicleControl the comparison is false and they are shown.
        var shiftsItself = car.VehicleControl?.AlwaysAutomaticTransmission == true;
        GearText.Shown = GearStroke.Shown = SpeedBar.Shown = !shiftsItself;
        GearText.Value = car.Gear;
        SpeedBar.Fill = car.RPMRatio;
    }

    private void ShowNitro()
    {
        var gauge = m_SuperNitroActive ? SuperNitroMain : NitroMain;
        // The cast cuts off the decimals, so going from 41.2 to 41.9 draws nothing, while reaching
        // 42 does.
        if (UserCar is { } car && (int)car.NitroValue != m_LastNitroValue)
        {
            m_LastNitroValue = (int)car.NitroValue;
            gauge.ShowNitro(car.NitroValue, car.NitroCapacity);
        }

        // A full tank is announced only when it could be used: the race runs and MayUseNitro
        // agrees. Without a car both gauges lose the mark.
        var isFull = UserCar is { IsNitroFull: true } && IsRunning && MayUseNitro();
        NitroMain.ShowsFull = isFull && !m_SuperNitroActive;
        SuperNitroMain.ShowsFull = isFull && m_SuperNitroActive;
    }

    /// <summary>
    /// In Multi the countdown has to have run out; in other modes the race must not be fake-paused.
    /// Without a race the answer is no.
    /// </summary>
    private static bool MayUseNitro() =>
        Race is { } race && (GameManager.GameMode == EnGameMode.Multi ? race.SecondsToStart <= 0 : !race.IsFakePaused);

    private void OnPowerUpsSet()
    {
        // Comparing with true turns a missing race into false, so the normal gauge is shown then.
        m_SuperNitroActive = Race?.GetActivePowerUps().Contains(PowerUpType.SuperNitro) == true;
        SuperNitroMain.Shown = m_SuperNitroActive;
        NitroMain.Shown = !m_SuperNitroActive;
    }

    private void OnLightningOccured()
    {
        Thunder.Shown = true;
        Timers.After(1.5f, () => Thunder.Shown = false, this);
    }

    private IEnumerable<Element> CreateReadouts()
    {
        yield return SpeedMain = new Element
        {
            Anchor = Anchor.Bottom, Size = new Vector2(600, 260), Pivot = new Vector2(0.5f, 0),
            Children =
            [
                SpeedBar = new RpmBar { Anchor = Anchor.Top, Y = -32 },
                // The digits end where the gear begins, which so stands still.
                SpeedText = new NumberLabel
                {
                    Anchor = Anchor.Center, Pivot = new Vector2(1, 0.5f), Position = new Vector2(80, 0), Size = new Vector2(400, 150),
                    FontSize = TextSize.Speed, Align = TextAlign.Right,
                },
                GearStroke = new GearStroke { Position = new Vector2(118, 0), Size = new Vector2(43, 110) },
                GearText = new NumberLabel
                {
                    Pivot = new Vector2(0, 0.5f), Position = new Vector2(136, -22), Size = new Vector2(100, 90),
                    FontSize = TextSize.Headline,
                    Value = 1,
                },
                SpeedTitleText = new Label
                {
                    Anchor = Anchor.Bottom, Position = new Vector2(0, 44), Size = new Vector2(120, 28), Text = "KMH",
                    FontSize = TextSize.Label,
                    Weight = FontWeight.Bold, Tracking = 0.1f, Align = TextAlign.Center, Color = m_Quiet,
                },
            ],
        };
        yield return FPSText = new Label
        {
            Dock = Anchor.BottomRight, Position = new Vector2(-16, 8), Size = new Vector2(160, 28), FontSize = TextSize.Label,
            Align = TextAlign.Right, Shown = false,
        };
    }
}
