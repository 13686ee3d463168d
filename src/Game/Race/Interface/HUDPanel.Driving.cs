/*
 * Turns pedals, steering buttons, mouse, axes, tilt and keys into calls on the player's GameCar.
 * The pedal and button handlers only record what is held and move the pictures; Drive reads those
 * flags together with the axes, so a press reaches the car at the next Drive. TakeKeys covers what
 * happens once per press, such as horn, gears and nitro. CreatePedals and CreateSteeringButtons
 * build the controls and bind them to the same handlers, so they have to run before anything
 * touches GasMain or its siblings.
 */
using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Interface;

/// <summary>Converts the player's input into commands for the car in each frame.</summary>
public sealed partial class HUDPanel
{
    /// <summary>
    /// Horizontal input up to this size leaves car.Steer untouched: 0.08 is ignored, while 0.5 is
    /// passed on as 0.5, not rescaled.
    /// </summary>
    private const float AxisDeadZone = 0.1f;

    /// <summary>How much of their opacity the controls for pointers gain or lose in a second.</summary>
    private const float FadeRate = 4;

    private static readonly Vector2 m_BrakePressed = new(1, 0.7f);
    private static readonly Vector2 m_GasPressedScale = new(0.95f, 0.7f);
    private static readonly Vector2 m_GasReleasedScale = new(0.95f, 1);

    private readonly DrivingAxes m_Axes = new();
    private readonly MouseThrottle m_MouseThrottle = new();
    private readonly Element m_PointerControls;
    private bool m_GasPressed;
    private bool m_BreakPressed;
    private bool m_LeftPressed;
    private bool m_RightPressed;
    private bool m_GasPressedFunnelSent;

    public Pedal GasMain { get; private set; } = null!;

    public Pedal BreakMain { get; private set; } = null!;

    public Pedal ButtonLeft { get; private set; } = null!;

    public Pedal ButtonRight { get; private set; } = null!;

    /// <summary>With automatic throttle the hands rest at the sides, so more than the buttons themselves steers.</summary>
    public TouchArea LeftCollider { get; private set; } = null!;

    public TouchArea RightCollider { get; private set; } = null!;

    /// <summary>
    /// Reads the axes as of the last m_Axes.Update. Vertical is compared with zero here; the dead
    /// zone applies to steering alone.
    /// </summary>
    public bool IsBraking => m_BreakPressed || m_Axes.Vertical < 0 || m_Axes.LeftTrigger != 0;

    private static GameCar? UserCar => Race?.UserCar;

    /// <summary>1, or 0 for who drives by keys or gamepad and sees the road instead, unless a lesson points at the controls.</summary>
    private static float ControlsNeeded =>
        Input.IsByPointer || IngameUI.TutorialPanel is { Shown: true, GetTutorialType: <= TutorialType.Throttle } ? 1 : 0;

    private bool IsSteeringHeld => AnalogControls.IsHeld || WheelControls.IsHeld || ButtonLeft.IsHeld || ButtonRight.IsHeld;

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

    /// <summary>
    /// With automatic throttle, gas is the resting state: the brake swaps the two flags and its
    /// release swaps them back, so the car accelerates again without a touch. No pedal picture is
    /// moved here.
    /// </summary>
    public void OnAutoThrottleBreakDown() => (m_GasPressed, m_BreakPressed) = (false, true);

    public void OnAutoThrottleBreakUp() => (m_GasPressed, m_BreakPressed) = (true, false);

    /// <summary>Starts or stops the nitro, unless it hasn't been explained yet.</summary>
    public void OnNitroClick()
    {
        var lessons = IngameUI.TutorialPanel;
        // A lesson that holds the nitro back swallows the press. During the nitro lesson the panel
        // is told of the press first, as long as its funnel event is unsent; Toggle follows either
        // way.
        if (lessons.HoldsNitro) return;
        if (lessons is { GetTutorialType: TutorialType.Nitro, GetNitroFunnelSent: false }) lessons.OnNitroPressed();
        Nitro.Toggle();
    }

    private void TakeKeys(GameCar car)
    {
        // Otherwise letters typed into a text field, such as H or A, would honk or shift.
        if (Focus.IsTyping) return;
        if (Input.WasReleased(Key.H) || Input.WasReleased(Key.PadWest)) car.Horn();
        // While a question is shown, the gamepad's buttons answer that.
        var isAsked = IngameUI.ApprovePanel.IsOpen;
        if (Input.WasPressed(Key.N) || (Input.WasPressed(Key.PadSouth) && !isAsked)) OnNitroClick();
        if (ChatButton.Shown && !isAsked) IngameUI.ChatPanel.TakeKeys();
        if (Input.WasReleased(Key.A) || Input.WasReleased(Key.PadRightShoulder)) car.ShiftUp();
        if (Input.WasReleased(Key.Z) || Input.WasReleased(Key.PadLeftShoulder)) car.ShiftDown();
    }

    private void Drive(GameCar car)
    {
        // Has to come first, because the checks below and IsBraking read the axes of this frame.
        m_Axes.Update();
        if (MathF.Abs(m_Axes.Horizontal) > AxisDeadZone) car.Steer = m_Axes.Horizontal;
        // Tilt is applied after the axes and so overrides them. Full lock comes early: a tilt.X of
        // 0.1 gives 0.6, while 0.2 gives 1.2 and is clamped to 1.
        if (SettingsManager.Instance.SteeringMode == SteeringMode.Tilt && Input.Tilt is { } tilt)
            car.Steer = Math.Clamp(6 * tilt.X, -1, 1);
        // Runs before the gas check, so that a mouse press that starts now already counts in this
        // frame.
        FollowMouse();
        if (m_GasPressed || m_MouseThrottle.IsDown || m_Axes.Vertical > 0 || m_Axes.RightTrigger != 0) PressGas(car);
        if (IsBraking) car.TakeInputBrake();
        Nitro.Burn(car);
        if (m_LeftPressed) car.TakeInputLeft();
        if (m_RightPressed) car.TakeInputRight();
        AnalogControls.Steer(car);
        WheelControls.Steer(car);
        FadeControls();
    }

    private void PressGas(GameCar car)
    {
        var lessons = IngameUI.TutorialPanel;
        // A lesson may withhold the throttle; then neither the car nor the lesson nor the
        // statistics hear of the press.
        if (lessons.HoldsThrottle) return;
        if (lessons is { Shown: true, GetTutorialType: TutorialType.Throttle }) lessons.ProgressTutorial();
        car.TakeInputThrottle();
        if (m_GasPressedFunnelSent) return;
        m_GasPressedFunnelSent = true;
        Analytics.Instance.SendFunnelEvent(FunnelEvent.gaspressed);
    }

    private void FollowMouse()
    {
        // Comparing IsDown before and after the update moves the pedal picture only when the mouse
        // press starts or ends. While m_GasPressed is set, the picture is left to the pedal's own
        // handlers.
        var wasDown = m_MouseThrottle.IsDown;
        m_MouseThrottle.Update(GasMain.IsHeld || Nitro.IsHeld, IsSteeringHeld, m_BreakPressed);
        if (m_MouseThrottle.IsDown == wasDown || m_GasPressed) return;
        GasMain.PressTo(wasDown ? m_GasReleasedScale : m_GasPressedScale, wasDown ? 0 : 1);
    }

    /// <summary>
    /// At a FadeRate of 4 the whole way from 0 to 1 takes a quarter of a second; a frame of 0.05
    /// seconds moves the opacity by 0.2.
    /// </summary>
    private void FadeControls() =>
        m_PointerControls.Alpha = Maths.MoveTowards(m_PointerControls.Alpha, ControlsNeeded, FadeRate * Clock.RealDelta);

    private void SetLeft(bool held)
    {
        m_LeftPressed = held;
        ButtonLeft.PressTo(Vector2.One, held ? 1 : 0);
    }

    private void SetRight(bool held)
    {
        m_RightPressed = held;
        ButtonRight.PressTo(Vector2.One, held ? 1 : 0);
    }

    /// <summary>
    /// As an iterator it runs only while it is enumerated: BreakMain and GasMain stay null until
    /// the caller has gone through the sequence.
    /// </summary>
    private IEnumerable<Element> CreatePedals()
    {
        var pivot = new Vector2(0.5f, 0.4f);
        yield return BreakMain = Bind(new Pedal { Icon = Icons.Brake, Pivot = pivot }, OnBreakDown, OnBreakUp);
        yield return GasMain = Bind(
            new Pedal { Icon = Icons.GasPedal, Anchor = Anchor.BottomRight, Position = new Vector2(-255, 88), Pivot = pivot },
            OnGasDown, OnGasUp);
    }

    private Element CreateSteeringButtons()
    {
        var size = new Vector2(262, 152);
        var reach = new Vector2(440, 460);
        return new Element
        {
            Anchor = Anchor.Fill,
            Children =
            [
                LeftCollider = Bind(new TouchArea { Dock = Anchor.BottomLeft, Size = reach }, OnButtonLeftDown, OnButtonLeftUp),
                RightCollider = Bind(new TouchArea { Dock = Anchor.BottomRight, Size = reach }, OnButtonRightDown, OnButtonRightUp),
                ButtonLeft = Bind(
                    new Pedal { Icon = Icons.Left, Anchor = Anchor.BottomLeft, Size = size }, OnButtonLeftDown, OnButtonLeftUp),
                ButtonRight = Bind(new Pedal { Icon = Icons.Right, Size = size }, OnButtonRightDown, OnButtonRightUp),
            ],
        };
    }

    /// <summary>
    /// A pedal reports press and release through one event with a bool, which is split here into
    /// two handlers. Returning the pedal lets it be bound and assigned in one expression.
    /// </summary>
    private static Pedal Bind(Pedal pedal, Action down, Action up)
    {
        pedal.Held += isHeld => (isHeld ? down : up)();
        return pedal;
    }

    private static TouchArea Bind(TouchArea area, Action down, Action up)
    {
        area.Pressed += down;
        area.Released += up;
        return area;
    }
}
