/*
 * Draws the driving controls as plates over a road picture, at a fraction of their real size, so
 * that a change of settings can be seen at once. The constructor builds every control, whether it
 * is in use or not. UpdateControls then shows those that fit the settings and moves them to the
 * places in ControlLayout.Current. It runs through InitPanel and again at each OnControlsChanged,
 * for which the panel listens from its creation to its destruction.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Race.Interface;

/// <summary>A small preview of the driving controls with the current settings.</summary>
public sealed class PreviewPanel : Element
{
    /// <summary>
    /// Sizes and positions are written in full-size units and divided by this once: the height of
    /// 1080 becomes about 332.
    /// </summary>
    private const float Reduction = 3.25f;

    private readonly Image m_Road;

    public PreviewPanel()
    {
        Size = new Vector2(Canvas.LeastUnitsAcross, 1080) / Reduction;
        (Clips, ClipRadius) = (true, Measure.Radius);
        Children =
        [
            m_Road = new Image { Anchor = Anchor.Fill, Covers = true },
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.35f) },
            BreakMain = Part(Icons.Brake, 216, 152),
            GasMain = Part(Icons.GasPedal, 216, 152),
            NitroMain = Part(Icons.Nitro, 204, 204, Anchor.Left),
            GearMain = Part(Icons.Lever, 92, 216),
            ButtonControls = new Element
            {
                Anchor = Anchor.Fill,
                Children = [ButtonLeft = Part(Icons.Left, 262, 152, Anchor.BottomLeft), ButtonRight = Part(Icons.Right, 262, 152)],
            },
            AnalogControls = Part(Icons.Stick, 560, 92, Anchor.BottomLeft),
            WheelControls = Part(Icons.Wheel, 360, 360, Anchor.BottomLeft),
        ];
        (GasMain.Anchor, GasMain.Position) = (Anchor.BottomRight, new Vector2(-255, 88) / Reduction);
        // Like the gas pedal's, this place is set only here; UpdateControls just shows or hides
        // these two.
        AnalogControls.Position = new Vector2(330, 120) / Reduction;
    }

    public Element GasMain { get; }

    public Element BreakMain { get; }

    public Element NitroMain { get; }

    public Element GearMain { get; }

    public Element ButtonControls { get; }

    public Element ButtonLeft { get; }

    public Element ButtonRight { get; }

    public Element AnalogControls { get; }

    public Element WheelControls { get; }

    /// <summary>
    /// Creation only subscribes, so without this call the plates would all stay visible until the
    /// first change.
    /// </summary>
    public void InitPanel() => UpdateControls();

    public void UpdateControls()
    {
        var settings = SettingsManager.Instance;
        GearMain.Shown = !settings.AutoTransmission;
        GasMain.Shown = BreakMain.Shown = !settings.AutoThrottle;
        AnalogControls.Shown = settings.SteeringMode == SteeringMode.Analog;
        ButtonControls.Shown = settings.SteeringMode == SteeringMode.Buttons;
        WheelControls.Shown = settings.SteeringMode == SteeringMode.Wheel;

        var layout = ControlLayout.Current;
        (BreakMain.Anchor, BreakMain.Position) = (layout.BrakeAnchor, layout.Brake / Reduction);
        NitroMain.Position = layout.Nitro / Reduction;
        // A layout without a gear place leaves the lever where it last stood.
        if (layout.Gear is { } gear) GearMain.Position = gear / Reduction;
        ButtonLeft.Position = layout.Left / Reduction;
        WheelControls.Position = layout.Wheel / Reduction;
        (ButtonRight.Anchor, ButtonRight.Position) = (layout.RightAnchor, layout.Right / Reduction);
    }

    protected override void OnEnabled() => m_Road.Texture ??= MapRepository.Instance.EveningView;

    protected override void OnCreated() => SettingsManager.Instance.OnControlsChanged += UpdateControls;

    /// <summary>
    /// The settings' event would otherwise keep this panel referenced and go on updating it.
    /// </summary>
    protected override void OnDestroyed() => SettingsManager.Instance.OnControlsChanged -= UpdateControls;

    /// <summary>
    /// The icon takes 60% of the plate's shorter side, but at least 80 before the reduction: a 216
    /// by 152 pedal gets 91.2, the 92 wide lever 80 instead of 55.2.
    /// </summary>
    private static Element Part(Icon icon, float width, float height, Anchor? anchor = null) => new Plate
    {
        Anchor = anchor ?? Anchor.Center, Size = new Vector2(width, height) / Reduction, Color = Palette.Ink.WithAlpha(0.72f), Radius = 5,
        Children = [new Image { Icon = icon, Size = new Vector2(MathF.Max(80, MathF.Min(width, height) * 0.6f) / Reduction), Color = Palette.Chalk }],
    };
}
