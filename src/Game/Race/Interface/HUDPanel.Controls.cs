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
    private const float GasBreakAnimTime = 0.2f;

    private static readonly Color m_HornColor = new(255, 255, 255, 190);
    private static readonly Color m_HornLit = new(11, 241, 255, 190);
    private static readonly Vector2 m_BrakePressed = new(1, 0.7f);
    private static readonly Vector2 m_GasPressedScale = new(0.95f, 0.7f);
    private static readonly Vector2 m_GasReleasedScale = new(0.95f, 1);

    private readonly Element m_Controls;
    private bool m_GasPressed;
    private bool m_BreakPressed;
    private bool m_LeftPressed;
    private bool m_RightPressed;
    private bool m_NitroPressed;
    private bool m_AutoThrottleBreakPressed;
    private bool m_AnalogActive;
    private bool m_WheelActive;
    private bool m_AnalogDown;
    private bool m_WheelDown;
    private Tween? m_GasSequence;
    private Tween? m_BreakSequence;
    private Tween? m_LeftSequence;
    private Tween? m_RightSequence;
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
        NitroMain.Position = SuperNitroMain.Position = layout.Nitro;
        if (layout.Gear is { } gear) GearMain.Position = gear;
        ButtonLeft.Position = layout.Left;
        (ButtonRight.Anchor, ButtonRight.Position) = (layout.RightAnchor, layout.Right);

        m_GasPressed = autoThrottle;
        m_AnalogActive = steering == SteeringMode.Analog;
        m_WheelActive = steering == SteeringMode.Wheel;
    }

    public void OnGasDown()
    {
        m_GasPressed = true;
        Animate(ref m_GasSequence, GasMain, m_GasPressedScale, 1);
    }

    public void OnGasUp()
    {
        m_GasPressed = false;
        Animate(ref m_GasSequence, GasMain, m_GasReleasedScale, 0);
    }

    public void OnBreakDown()
    {
        m_BreakPressed = true;
        Animate(ref m_BreakSequence, BreakMain, m_BrakePressed, 1);
    }

    public void OnBreakUp()
    {
        m_BreakPressed = false;
        Animate(ref m_BreakSequence, BreakMain, Vector2.One, 0);
    }

    public void OnButtonLeftDown() => SetLeft(true);

    public void OnButtonLeftUp() => SetLeft(false);

    public void OnButtonRightDown() => SetRight(true);

    public void OnButtonRightUp() => SetRight(false);

    public void OnHornDown()
    {
        UserCar?.Horn();
        AnimateHorn(m_HornLit, 0.9f);
    }

    public void OnHornUp() => AnimateHorn(m_HornColor, 1);

    public void OnGearUpPressed() => UserCar?.ShiftUp();

    public void OnGearDownPressed() => UserCar?.ShiftDown();

    /// <summary>Switches nitro on, to burn until the tank is empty, or off again.</summary>
    public void OnNitroClick()
    {
        if (IngameUI.TutorialPanel.HoldsNitro) return;
        if (IngameUI.TutorialPanel is { GetTutorialType: TutorialType.Nitro, GetNitroFunnelSent: false } lessons) lessons.OnNitroPressed();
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
        m_AnalogSequence = AnalogJoystick.MoveTo(Vector2.Zero, GasBreakAnimTime).With(Ease.OutCirc).OnCompleted(CenterSteering);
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
        m_WheelSequence = WheelImage.TurnTo(Vector3.Zero, GasBreakAnimTime).With(Ease.OutCirc).OnCompleted(CenterSteering);
    }

    public void OnAutoThrottleBreakDown()
    {
        m_GasPressed = false;
        m_BreakPressed = m_AutoThrottleBreakPressed = true;
        AutoThrottleIndicator.Shown = true;
        MoveIndicator();
    }

    public void OnAutoThrottleBreakUp()
    {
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
        if (running == null) return;
        running.Kill();
        running = null;
        CenterSteering();
    }

    private static void Animate(ref Tween? running, Pedal pedal, Vector2 scale, float shine)
    {
        running?.Kill();
        running = new Sequence()
            .Append(pedal.ScaleTo(scale, GasBreakAnimTime).With(Ease.Linear))
            .Join(Tweening.To(pedal, static p => p.Shine, static (p, v) => p.Shine = v, shine, GasBreakAnimTime, realTime: true).With(Ease.OutSine));
    }

    private void SetLeft(bool held)
    {
        m_LeftPressed = held;
        Animate(ref m_LeftSequence, ButtonLeft, Vector2.One, held ? 1 : 0);
    }

    private void SetRight(bool held)
    {
        m_RightPressed = held;
        Animate(ref m_RightSequence, ButtonRight, Vector2.One, held ? 1 : 0);
    }

    private void AnimateHorn(Color color, float scale)
    {
        m_HornSequence?.Kill();
        m_HornSequence = new Sequence()
            .Append(Tweening.To(HornImage, static h => h.Color, static (h, v) => h.Color = v, color, GasBreakAnimTime, realTime: true))
            .Join(HornImage.ScaleTo(scale, GasBreakAnimTime));
    }

    private void MoveIndicator()
    {
        if (AutoThrottle.Position is { } position) AutoThrottleIndicator.Position = IngameUI.GetMouseRectPosition(AutoThrottle, position);
    }

    private IEnumerable<Element> CreateControls()
    {
        var pedalPivot = new Vector2(0.5f, 0.4f);
        yield return BreakMain = new Pedal { Icon = Icons.Brake, Pivot = pedalPivot };
        yield return GasMain = new Pedal { Icon = Icons.GasPedal, Anchor = Anchor.BottomRight, Position = new Vector2(-255, 88), Pivot = pedalPivot };
        yield return GearMain = CreateGearButtons();
        yield return ButtonControls = new Element
        {
            Anchor = Anchor.Fill,
            Children =
            [
                LeftCollider = new TouchArea { Dock = Anchor.BottomLeft, Size = new Vector2(440, 460) },
                RightCollider = new TouchArea { Dock = Anchor.BottomRight, Size = new Vector2(440, 460) },
                ButtonLeft = new Pedal { Icon = Icons.Left, Anchor = Anchor.BottomLeft, Size = new Vector2(262, 152) },
                ButtonRight = new Pedal { Icon = Icons.Right, Size = new Vector2(262, 152) },
            ],
        };
        yield return AnalogControls = new Element
        {
            Anchor = Anchor.BottomLeft, Position = new Vector2(330, 120), Size = new Vector2(560, 92),
            Children =
            [
                new StickTrack { Anchor = Anchor.Fill },
                Analog = new TouchArea { Size = new Vector2(660, 220) },
                AnalogJoystick = new Knob(),
            ],
        };
        yield return WheelControls = new Element
        {
            Anchor = Anchor.BottomLeft, Position = new Vector2(330, 130), Size = new Vector2(420),
            Children =
            [
                WheelImage = new WheelPicture { Anchor = Anchor.Fill },
                Wheel = new TouchArea { Anchor = Anchor.Fill },
            ],
        };
        yield return HornImage = new IconButton
        {
            Anchor = Anchor.Right, Position = new Vector2(-119, 32), Size = new Vector2(92), Icon = Icons.Horn, TakesFocus = false,
            Children = [new Keycap { Text = "H", Anchor = Anchor.Bottom, Y = -16 }],
        };
    }

    private Element CreateGearButtons() => new Plate
    {
        Size = new Vector2(92, 216), IsGlass = true,
        Children =
        [
            new Image { Icon = Icons.Lever, Size = new Vector2(38), Color = Palette.Chalk.WithAlpha(0.6f) },
            new IconButton { HasGlass = false, Icon = Icons.Up, Dock = Anchor.Top, Size = new Vector2(92, 84), TakesFocus = false, OnClick = OnGearUpPressed },
            new IconButton { HasGlass = false, Icon = Icons.Down, Dock = Anchor.Bottom, Size = new Vector2(92, 84), TakesFocus = false, OnClick = OnGearDownPressed },
        ],
    };

    private void BindControls()
    {
        NitroMain.Add(new Keycap { Text = "N", Anchor = Anchor.Bottom, Y = 14 });
        SuperNitroMain.Add(new Keycap { Text = "N", Anchor = Anchor.Bottom, Y = 14 });
        AutoThrottleIndicator = AutoThrottle.Add(new Image { Icon = Icons.Brake, Size = new Vector2(110), Color = Palette.Cyan, Shown = false });
        Bind(GasMain, OnGasDown, OnGasUp);
        Bind(BreakMain, OnBreakDown, OnBreakUp);
        Bind(ButtonLeft, OnButtonLeftDown, OnButtonLeftUp);
        Bind(ButtonRight, OnButtonRightDown, OnButtonRightUp);
        Bind(HornImage, OnHornDown, OnHornUp);
        Bind(LeftCollider, OnButtonLeftDown, OnButtonLeftUp);
        Bind(RightCollider, OnButtonRightDown, OnButtonRightUp);
        Bind(Analog, OnAnalogDown, OnAnalogUp);
        Bind(Wheel, OnWheelDown, OnWheelUp);
        Bind(AutoThrottle, OnAutoThrottleBreakDown, OnAutoThrottleBreakUp);
        // Nitro answers to the press itself: waiting for the release would cost the moment.
        Bind(NitroMain, OnNitroClick, null);
        Bind(SuperNitroMain, OnNitroClick, null);
    }

    private static void Bind(Pressable control, Action down, Action? up) => control.Held += isHeld => (isHeld ? down : up)?.Invoke();

    private static void Bind(TouchArea area, Action down, Action up)
    {
        area.Pressed += down;
        area.Released += up;
    }
}
