/*
 * Shows the user's car on a dial: speed in the chosen unit, gear and a bar of revolutions. The
 * constructor builds the parts, OnCreated reads the unit and listens for changes of it, and Show
 * copies the car's values into the parts. The unit is kept here between changes, so Show needn't
 * ask the registry.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>Speed, gear and revolutions.</summary>
public sealed class SpeedDisplay : RaceDisplay
{
    private const float KilometresPerMile = 1.61f;

    private readonly LeaningStroke m_GearStroke;

    public SpeedDisplay()
    {
        (Anchor, Pivot, Size) = (Anchor.Bottom, new Vector2(0.5f, 0), new Vector2(600, 260));
        Children =
        [
            SpeedBar = new RpmBar { Anchor = Anchor.Top, Y = -32 },
            // The digits end where the gear begins, which so stands still.
            SpeedText = new NumberLabel
            {
                Anchor = Anchor.Center, Pivot = new Vector2(1, 0.5f), Position = new Vector2(80, 0), Size = new Vector2(400, 150),
                FontSize = TextSize.Speed, Align = TextAlign.Right,
            },
            m_GearStroke = new LeaningStroke { Position = new Vector2(118, 0), Size = new Vector2(43, 110) },
            GearText = new NumberLabel
            {
                Pivot = new Vector2(0, 0.5f), Position = new Vector2(136, -22), Size = new Vector2(100, 90),
                FontSize = TextSize.Headline, Value = 1,
            },
            SpeedTitleText = new Label
            {
                Anchor = Anchor.Bottom, Position = new Vector2(0, 44), Size = new Vector2(120, 28),
                FontSize = TextSize.Label, Weight = FontWeight.Bold, Tracking = 0.1f, Align = TextAlign.Center, Color = ReadoutTitle.Quiet,
            },
        ];
    }

    /// <summary>
    /// Set by CheckSpeedUnit together with the title, so that figure and title agree.
    /// </summary>
    public SpeedUnit SpeedUnit { get; private set; }

    public NumberLabel SpeedText { get; }

    public NumberLabel GearText { get; }

    public Label SpeedTitleText { get; }

    public RpmBar SpeedBar { get; }

    /// <summary>A speed as the player wants to read it.</summary>
    /// <param name="shown">The figure that is shown until now.</param>
    public long InSpeedUnit(float kmh, long shown) =>
        Utility.RoundSteadily(MathF.Abs(SpeedUnit == SpeedUnit.Mph ? kmh / KilometresPerMile : kmh), shown);

    public void CheckSpeedUnit()
    {
        SpeedUnit = Registry.SpeedUnit;
        SpeedTitleText.Text = SpeedUnit == SpeedUnit.Mph
            ? Localization.Localize("ID_Mph", GuiLocalize.CaseType.AllUpper) : Localization.Localize("ID_KmhOnDial");
    }

    protected override void OnCreated()
    {
        // The base finds the race here; without this call Race would stay null and Show would not
        // run.
        base.OnCreated();
        CheckSpeedUnit();
        SettingsManager.Instance.OnSpeedUnitSettingChanged += CheckSpeedUnit;
    }

    /// <summary>
    /// The settings manager's event would otherwise keep a reference to this display and go on
    /// calling it after its end.
    /// </summary>
    protected override void OnDestroyed() => SettingsManager.Instance.OnSpeedUnitSettingChanged -= CheckSpeedUnit;

    protected override void Show(GameManager race)
    {
        YieldToCount(race);
        // Without a car the last figures stand, but the display has already given way to the
        // countdown.
        if (race.UserCar is not { } car) return;
        // The figure now shown goes into the rounding along with the new speed. Reversing gives a
        // positive number too, and 161 km/h reads as about 100 in miles.
        SpeedText.Value = InSpeedUnit(car.ForwardSpeedKmhSmooth, SpeedText.Value);
        // The comparison with true makes a car without VehicleControl count as one that is shifted
        // by hand, so its gear and revolutions stay visible.
        var shiftsItself = car.VehicleControl?.AlwaysAutomaticTransmission == true;
        GearText.Shown = m_GearStroke.Shown = SpeedBar.Shown = !shiftsItself;
        GearText.Value = car.Gear;
        SpeedBar.Fill = car.RPMRatio;
    }
}
