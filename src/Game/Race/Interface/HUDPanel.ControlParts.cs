/*
 * Builds the pedals, gear lever, steering and horn, and connects them with the handlers that note
 * each press. CreateControls makes the elements and fills the panel's properties, and BindControls
 * then attaches the handlers, so it has to come second. Places that depend on the player's
 * settings are left open here and filled in by UpdateControls. The gear buttons are the exception
 * in the wiring: they get their click handlers while they are built.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>What the driving controls are made of, and which handler each of them calls.</summary>
public sealed partial class HUDPanel
{
    /// <summary>
    /// The properties are assigned step by step as the caller walks through the sequence, so it
    /// must be walked to its end before BindControls or UpdateControls uses them.
    /// </summary>
    private IEnumerable<Element> CreateControls()
    {
        var pedalPivot = new Vector2(0.5f, 0.4f);
        // Gets no anchor or position here because UpdateControls takes both from the current
        // layout, whereas the gas pedal has a fixed place.
        yield return BreakMain = new Pedal { Icon = Icons.Brake, Pivot = pedalPivot };
        yield return GasMain = new Pedal
        {
            Icon = Icons.GasPedal, Anchor = Anchor.BottomRight, Position = new Vector2(-255, 88), Pivot = pedalPivot,
        };
        yield return GearMain = CreateGearButtons();
        // The side areas are held by the same element as the buttons. UpdateControls shows this
        // element by steering mode and the areas by automatic throttle.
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
        // The touch area of 660 by 220 is larger than the track of 560 by 92, so a finger may miss
        // the drawn track a little and still steer.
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
        // Picture and touch area are siblings, so turning the picture on release doesn't turn the
        // ground that takes the touches.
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

    /// <summary>
    /// Shifting is one action for each click and has no held state, so these buttons need no pair
    /// of handlers from BindControls.
    /// </summary>
    private Element CreateGearButtons() => new Plate
    {
        Size = new Vector2(92, 216), IsGlass = true,
        Children =
        [
            new Image { Icon = Icons.Lever, Size = new Vector2(38), Color = Palette.Chalk.WithAlpha(0.6f) },
            new IconButton
            {
                HasGlass = false, Icon = Icons.Up, Dock = Anchor.Top, Size = new Vector2(92, 84), TakesFocus = false,
                OnClick = OnGearUpPressed,
            },
            new IconButton
            {
                HasGlass = false, Icon = Icons.Down, Dock = Anchor.Bottom, Size = new Vector2(92, 84), TakesFocus = false,
                OnClick = OnGearDownPressed,
            },
        ],
    };

    /// <summary>
    /// Meant to run once: a second call would add the handlers and keycaps again, and one press on
    /// a nitro gauge would then switch it on and off.
    /// </summary>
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
        // The side areas call the same handlers as the buttons, so touching them also shows the
        // matching button as pressed.
        Bind(LeftCollider, OnButtonLeftDown, OnButtonLeftUp);
        Bind(RightCollider, OnButtonRightDown, OnButtonRightUp);
        Bind(Analog, OnAnalogDown, OnAnalogUp);
        Bind(Wheel, OnWheelDown, OnWheelUp);
        Bind(AutoThrottle, OnAutoThrottleBreakDown, OnAutoThrottleBreakUp);
        // Nitro answers to the press itself: waiting for the release would cost the moment.
        Bind(NitroMain, OnNitroClick, null);
        // Both gauges work the same switch, whichever of them is on the screen.
        Bind(SuperNitroMain, OnNitroClick, null);
    }

    /// <summary>
    /// Held reports true for a press and false for a release. Without an up handler the release
    /// does nothing.
    /// </summary>
    private static void Bind(Pressable control, Action down, Action? up) => control.Held += isHeld => (isHeld ? down : up)?.Invoke();

    /// <summary>
    /// Touch areas have separate events for press and release, so both handlers are required here.
    /// </summary>
    private static void Bind(TouchArea area, Action down, Action up)
    {
        area.Pressed += down;
        area.Released += up;
    }
}
