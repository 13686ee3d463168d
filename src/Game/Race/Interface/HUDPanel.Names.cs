/*
 * Passes properties and handler calls on to the parts that own them: speed, score, nitro,
 * steering, throttle, horn and gears. Nothing is stored here, so a read gives the part's present
 * value, and a part has to exist before a member that goes through it is used.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Short forwards to the parts of the display.</summary>
public sealed partial class HUDPanel
{
    public SpeedUnit GetSpeedUnit => SpeedMain.SpeedUnit;

    public NumberLabel ScoreText => ScoreMain.ScoreText;

    /// <summary>
    /// Both gauges come from Nitro; which of them is in use isn't decided here.
    /// </summary>
    public NitroGauge NitroMain => Nitro.Normal;

    public NitroGauge SuperNitroMain => Nitro.Super;

    public TouchArea Analog => AnalogControls.Ground;

    public Knob AnalogJoystick => AnalogControls.Knob;

    public TouchArea Wheel => WheelControls.Ground;

    public WheelPicture WheelImage => WheelControls.Picture;

    public Element AutoThrottleIndicator => AutoThrottle.Indicator;

    /// <inheritdoc cref="SpeedDisplay.InSpeedUnit"/>
    public long InSpeedUnit(float kmh, long shown) => SpeedMain.InSpeedUnit(kmh, shown);

    public void CheckSpeedUnit() => SpeedMain.CheckSpeedUnit();

    public void OnAnalogDown() => AnalogControls.Take();

    public void OnAnalogUp() => AnalogControls.LetGo();

    public void OnWheelDown() => WheelControls.Take();

    public void OnWheelUp() => WheelControls.LetGo();

    public void OnHornDown() => HornImage.OnHornDown();

    public void OnHornUp() => HornImage.OnHornUp();

    public void OnGearUpPressed() => GearButtons.OnGearUpPressed();

    public void OnGearDownPressed() => GearButtons.OnGearDownPressed();
}
