/*
 * Shows the on/off state of a toggle as a sliding knob with changing colors. Init has to run
 * first, since it attaches OnSwitch to Changed; from then on, each change passes through OnSwitch,
 * which animates the knob and the track, updates ToggleOn and raises OnToggle. Colors and Offset
 * are read only at those moments, so setting them later alters nothing until the next change.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A switch with a sliding knob.</summary>
public class SwitchToggle : Toggle
{
    private const int DefaultOffset = 10;

    public SwitchToggle()
    {
        Size = new Vector2(100, Measure.Target);
        Children =
        [
            BgRect = new Image { Size = new Vector2(84, 44), Radius = 22, Color = Palette.Steel },
        ];
        UIHandleRect = BgRect.Add(new Image { Size = new Vector2(34), Radius = 17, Color = Palette.Chalk });
        // Needs both images, since HandleWay reads their widths.
        UIHandleRect.X = -HandleWay;
    }

    /// <summary>Raised with the new state.</summary>
    public event Action<bool>? OnToggle;

    public bool ToggleOn { get; private set; }

    public Image BgRect { get; }

    public Image UIHandleRect { get; }

    public Color BackgroundActiveColor { get; set; } = Palette.Green;

    public Color HandleActiveColor { get; set; } = Palette.Ink;

    public Color BackgroundDefaultColor { get; set; } = Palette.Steel;

    public Color HandleDefaultColor { get; set; } = Palette.Chalk;

    /// <summary>Added to the distance that the handle moves to either side.</summary>
    public int Offset { get; set; } = -30;

    /// <summary>
    /// The knob's distance from the middle: 84 - 34 - 30 = 20 by default. An Offset of 0 counts as
    /// DefaultOffset, not as no offset.
    /// </summary>
    private float HandleWay => BgRect.Width - UIHandleRect.Width + (Offset == 0 ? DefaultOffset : Offset);

    public void Init(bool on)
    {
        RemoveListeners();
        Changed += OnSwitch;
        BgRect.Color = on ? BackgroundActiveColor : BackgroundDefaultColor;
        UIHandleRect.Color = on ? HandleActiveColor : HandleDefaultColor;
        // Assigned after OnSwitch is attached, because Init itself sets only the colors and leaves
        // moving the knob to OnSwitch.
        IsOn = on;
        ToggleOn = on;
    }

    protected override void OnDestroyed() => RemoveListeners();

    protected override void OnDraw(Painter painter)
    {
        // Leaves 6 units on each side of the track: 96 by 56, with a radius of 28 for round ends.
        var around = BgRect.Size + new Vector2(12);
        if (IsFocused) painter.Frame(Area.Around(painter.Area.Center, around.X, around.Y), Palette.Orange, 3, around.Y / 2);
    }

    private void OnSwitch(bool on)
    {
        // Ends animations still running from a quick earlier switch, which would pull against the
        // new ones.
        Tweening.Kill(UIHandleRect);
        Tweening.Kill(BgRect);
        UIHandleRect.MoveTo(new Vector2(on ? HandleWay : -HandleWay, 0), 0.4f).With(Ease.InOutBack);
        BgRect.ColorTo(on ? BackgroundActiveColor : BackgroundDefaultColor, 0.6f);
        UIHandleRect.ColorTo(on ? HandleActiveColor : HandleDefaultColor, 0.4f);
        // Set before the event, so that listeners already read the new state here.
        ToggleOn = on;
        OnToggle?.Invoke(on);
    }
}
