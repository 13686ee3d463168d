/*
 * Places the driving controls for the player's settings and turns presses into state.
 * UpdateControls shows the right set of controls and resets part of the flags, so it belongs after
 * each change of settings or layout. The handlers note pedals, steering buttons and nitro in flags
 * and animate the pictures; horn, gear shifts and the centring of the steering go directly to the
 * user's car. Stick and wheel share a pattern: release starts a way back to the middle, and a new
 * grasp stops it.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Interface;

/// <summary>The driving controls: where they stand, and how they answer to being pressed.</summary>
public sealed partial class HUDPanel
{
    private static readonly Color m_HornColor = new(255, 255, 255, 190);
    private static readonly Color m_HornLit = new(11, 241, 255, 190);
    private static readonly Vector2 m_BrakePressed = new(1, 0.7f);
    /// <summary>
    /// The gas pedal keeps a width of 0.95 in both states, so only its height changes with a press.
    /// </summary>
    private static readonly Vector2 m_GasPressedScale = new(0.95f, 0.7f);
    private static readonly Vector2 m_GasReleasedScale = new(0.95f, 1);

    private readonly Element m_Controls;
    private bool m_GasPressed;
    private bool m_BreakPressed;
    private bool m_LeftPressed;
    private bool m_RightPressed;
    /// <summary>
    /// A switch rather than a held button: OnNitroClick flips it and a crash clears it.
    /// </summary>
    private bool m_NitroPressed;
    /// <summary>
    /// Tells braking by a press on the road from braking by the pedal, which sets only
    /// m_BreakPressed.
    /// </summary>
    private bool m_AutoThrottleBreakPressed;
    /// <summary>
    /// The two Active flags say which way of steering is chosen, the two Down flags whether it is
    /// being held.
    /// </summary>
    private bool m_AnalogActive;
    private bool m_WheelActive;
    private bool m_AnalogDown;
    private bool m_WheelDown;
    private Tween? m_AnalogSequence;
    private Tween? m_WheelSequence;
    private Tween? m_HornSequence;

    public Pedal GasMain { get; private set; } = null!;

    public Pedal BreakMain { get; private set; } = null!;

    public NitroGauge NitroMain { get; }

    public NitroGauge SuperNitroMain { get; }

    public Element GearMain { get; private set; } = null!;

    public Element ButtonControls { get; private set; } = null!;

    public Pedal ButtonLeft { get; private set; } = null!;

    public Pedal ButtonRight { get; private set; } = null!;

    public Element AnalogControls { get; private set; } = null!;

    public Knob AnalogJoystick { get; private set; } = null!;

    /// <summary>The ground on which the stick follows a pointer.</summary>
    public TouchArea Analog { get; private set; } = null!;

    public Element WheelControls { get; private set; } = null!;

    public WheelPicture WheelImage { get; private set; } = null!;

    public TouchArea Wheel { get; private set; } = null!;

    /// <summary>With automatic throttle, a press on the road ahead brakes.</summary>
    public TouchArea AutoThrottle { get; }

    public Element AutoThrottleIndicator { get; private set; } = null!;

    /// <summary>With automatic throttle the hands rest at the sides, so more than the buttons themselves steers.</summary>
    public TouchArea LeftCollider { get; private set; } = null!;

    public TouchArea RightCollider { get; private set; } = null!;

    public IconButton HornImage { get; private set; } = null!;

    /// <summary>What the player steers with.</summary>
    public Element SteeringControl => SettingsManager.Instance.SteeringMode switch
    {
        SteeringMode.Buttons => ButtonLeft,
        SteeringMode.Wheel => WheelControls,
        _ => AnalogControls,
    };

    /// <summary>
    /// Null without a race or a car. The handlers then still animate the controls but reach no car.
    /// </summary>
    private static GameCar? UserCar => Race?.UserCar;

    /// <summary>Arranges the controls for the player's settings.</summary>
    public void UpdateControls()
    {
        var settings = SettingsManager.Instance;
        var steering = settings.SteeringMode;
        var autoThrottle = settings.AutoThrottle;
        ComboMain.Shown = false;
        GearMain.Shown = !settings.AutoTransmission;
        GasMain.Shown = BreakMain.Shown = !autoThrottle;
        AnalogControls.Shown = steering == SteeringMode.Analog;
        ButtonControls.Shown = steering == SteeringMode.Buttons;
        WheelControls.Shown = steering == SteeringMode.Wheel;
        AutoThrottle.Shown = LeftCollider.Shown = RightCollider.Shown = autoThrottle;
        AutoThrottleIndicator.Shown = false;
        NitroMain.IsBurning = SuperNitroMain.IsBurning = false;

        var layout = ControlLayout.Current;
        (BreakMain.Anchor, BreakMain.Position) = (layout.BrakeAnchor, layout.Brake);
        // The two gauges share one place.
        NitroMain.Position = SuperNitroMain.Position = layout.Nitro;
        // A layout without a place for the gears leaves the plate where it was.
        if (layout.Gear is { } gear) GearMain.Position = gear;
        ButtonLeft.Position = layout.Left;
        (ButtonRight.Anchor, ButtonRight.Position) = (layout.RightAnchor, layout.Right);

        // Automatic throttle has no gas pedal, so the gas counts as pressed from here on. In the
        // other mode this clears a press left over from before.
        m_GasPressed = autoThrottle;
        m_AnalogActive = steering == SteeringMode.Analog;
        m_WheelActive = steering == SteeringMode.Wheel;
    }

    public void OnGasDown()
    {
        m_GasPressed = true;
        GasMain.PressTo(m_GasPressedScale, 1);
    }

    public void OnGasUp()
    {
        m_GasPressed = false;
        GasMain.PressTo(m_GasReleasedScale, 0);
    }

    public void OnBreakDown()
    {
        m_BreakPressed = true;
        BreakMain.PressTo(m_BrakePressed, 1);
    }

    public void OnBreakUp()
    {
        m_BreakPressed = false;
        BreakMain.PressTo(Vector2.One, 0);
    }

    public void OnButtonLeftDown() => SetLeft(true);

    public void OnButtonLeftUp() => SetLeft(false);

    public void OnButtonRightDown() => SetRight(true);

    public void OnButtonRightUp() => SetRight(false);

    public void OnHornDown()
    {
        UserCar?.Horn();
        // Lights up even when there is no car to sound the horn.
        AnimateHorn(m_HornLit, 0.9f);
    }

    public void OnHornUp() => AnimateHorn(m_HornColor, 1);

    public void OnGearUpPressed() => UserCar?.ShiftUp();

    public void OnGearDownPressed() => UserCar?.ShiftDown();

    /// <summary>Switches nitro on, to burn until the tank is empty, or off again.</summary>
    public void OnNitroClick()
    {
        // While the lesson holds nitro back, a press is dropped entirely and the switch keeps its
        // state.
        if (IngameUI.TutorialPanel.HoldsNitro) return;
        // The lesson hears of the press only until its funnel event is marked as sent.
        if (IngameUI.TutorialPanel is { GetTutorialType: TutorialType.Nitro, GetNitroFunnelSent: false } lessons) lessons.OnNitroPressed();
        // Only switching off touches the gauges here. The first press sets the flag, and the
        // second puts out both gauges and clears it.
        if (m_NitroPressed) NitroMain.IsBurning = SuperNitroMain.IsBurning = false;
        m_NitroPressed = !m_NitroPressed;
    }

    public void OnAnalogDown()
    {
        m_AnalogDown = true;
        AnalogJoystick.Color = Palette.Cyan;
        StopReturn(ref m_AnalogSequence);
    }

    public void OnAnalogUp()
    {
        m_AnalogDown = false;
        AnalogJoystick.Color = Color.White;
        m_AnalogSequence?.Kill();
        // The knob glides back first; the car's steering is set to 0 when it arrives, not at the
        // release.
        m_AnalogSequence = AnalogJoystick.MoveTo(Vector2.Zero, Pedal.PressTime).With(Ease.OutCirc).OnCompleted(CenterSteering);
    }

    public void OnWheelDown()
    {
        m_WheelDown = true;
        WheelImage.Color = Palette.Cyan;
        StopReturn(ref m_WheelSequence);
    }

    public void OnWheelUp()
    {
        m_WheelDown = false;
        WheelImage.Color = Color.White;
        m_WheelSequence?.Kill();
        // The same way back as the stick's, but as a turn to zero instead of a move.
        m_WheelSequence = WheelImage.TurnTo(Vector3.Zero, Pedal.PressTime).With(Ease.OutCirc).OnCompleted(CenterSteering);
    }

    public void OnAutoThrottleBreakDown()
    {
        // Braking replaces the throttle that is otherwise held down in this mode.
        m_GasPressed = false;
        m_BreakPressed = m_AutoThrottleBreakPressed = true;
        AutoThrottleIndicator.Shown = true;
        // Places the indicator under the pointer at once, so it doesn't appear where the last
        // press was.
        MoveIndicator();
    }

    public void OnAutoThrottleBreakUp()
    {
        // There is no pedal to press again, so the release itself has to bring the gas back.
        m_GasPressed = true;
        m_BreakPressed = m_AutoThrottleBreakPressed = false;
        AutoThrottleIndicator.Shown = false;
    }

    private static void CenterSteering()
    {
        if (UserCar is { } car) car.Steer = 0;
    }

    /// <summary>Taking hold again forgets the way back to the middle, which would end by letting the wheel go.</summary>
    private static void StopReturn(ref Tween? running)
    {
        // Null only before the first release or after an earlier call here. A finished return is
        // still stored, so a later grasp also passes this line and centres the steering.
        if (running == null) return;
        running.Kill();
        running = null;
        // The steering is centred here because the stopped return no longer gets to do it at its
        // end.
        CenterSteering();
    }

    private void SetLeft(bool held)
    {
        m_LeftPressed = held;
        // The scale is full in both states, unlike the pedals', so only the second value marks the
        // press.
        ButtonLeft.PressTo(Vector2.One, held ? 1 : 0);
    }

    private void SetRight(bool held)
    {
        m_RightPressed = held;
        ButtonRight.PressTo(Vector2.One, held ? 1 : 0);
    }

    private void AnimateHorn(Color color, float scale)
    {
        // A quick tap releases the horn while the press is still animating; two sequences would
        // then pull at the same colour and scale.
        m_HornSequence?.Kill();
        m_HornSequence = new Sequence()
            .Append(Tweening.To(HornImage, static h => h.Color, static (h, v) => h.Color = v, color, Pedal.PressTime, realTime: true))
            .Join(HornImage.ScaleTo(scale, Pedal.PressTime));
    }

    private void MoveIndicator()
    {
        // The indicator is a child of this area, so the pointer is converted to the area's own
        // coordinates. Without a pointer position it stays where it is.
        if (AutoThrottle.Position is { } position) AutoThrottleIndicator.Position = IngameUI.GetMouseRectPosition(AutoThrottle, position);
    }
}
