/*
 * Lets a developer set delay and loss in NetworkConditions with two sliders, and switch
 * SerializeMyCar. Setting Visible to true creates the single window on first use; later changes
 * only show or hide it, so the chosen conditions outlast its closing. OnFrame handles the F4 key
 * and refreshes the text.
 */
using System.Globalization;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Connections;

/// <summary>A developer's window that makes the connection to the opponent worse. It also works with a bot or an echo.</summary>
public sealed class LagSimulator : Canvas
{
    private static LagSimulator? m_Instance;

    private readonly Slider m_DelaySlider = new() { Most = 500, Step = 10 };
    private readonly Slider m_LossSlider = new() { Most = 50, Step = 1 };
    private readonly Label m_Text = new() { FontSize = TextSize.Label };
    private readonly SwitchToggle m_Serialize = new();

    /// <summary>
    /// Static state would otherwise outlive a reset of the host, leaving a reference to an old
    /// window and a changed switch.
    /// </summary>
    static LagSimulator() => HostReset.Register(() => (m_Instance, SerializeMyCar) = (null, true));

    private LagSimulator()
    {
        Order = 1900;
        // The initial value is set before the handler is attached, so it isn't reported as a
        // change.
        m_Serialize.Init(SerializeMyCar);
        m_Serialize.OnToggle += on => SerializeMyCar = on;
        // The sliders show milliseconds and percent, but the conditions take seconds and a share:
        // 500 becomes 0.5 here, and 50 % becomes 0.5 below.
        m_DelaySlider.Changed += milliseconds => NetworkConditions.DelaySeconds = milliseconds / 1000;
        m_LossSlider.Changed += percent => NetworkConditions.Loss = percent / 100;
        Children =
        [
            new Plate
            {
                Dock = Anchor.TopRight, Position = new Vector2(-24, -24), Size = new Vector2(480, 320),
                Color = Palette.Ink.WithAlpha(0.92f),
                Children =
                [
                    new Column
                    {
                        Dock = Anchor.TopLeft, Padding = new Edges(24), Spacing = 16,
                        Children =
                        [
                            m_Text, m_DelaySlider, m_LossSlider, new Label { Text = "SerializeCar(F4)", FontSize = TextSize.Label }, m_Serialize,
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>If off, the opponent gets everything except the states of the player's car.</summary>
    public static bool SerializeMyCar { get; private set; } = true;

    public static bool Visible
    {
        get => m_Instance is { Shown: true };
        set
        {
            // Hiding a window that doesn't exist creates none, and the assignment below is then
            // skipped.
            if (m_Instance == null && value)
            {
                m_Instance = new LagSimulator();
                m_Instance.Object.KeepAcrossLoads();
            }

            m_Instance?.Shown = value;
        }
    }

    protected override void OnFrame()
    {
        // While the window is hidden, F4 has no effect here.
        if (!Shown) return;
        if (Input.WasReleased(Key.F4)) m_Serialize.IsOn = !m_Serialize.IsOn;
        m_Text.Text = string.Create(CultureInfo.InvariantCulture, $"{m_DelaySlider.Value} ms late, {m_LossSlider.Value} % lost");
    }
}
