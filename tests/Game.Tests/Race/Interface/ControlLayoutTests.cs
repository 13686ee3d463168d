/*
 * Compares the places that ControlLayout.For computes for pedals, gears, nitro and steering
 * buttons with fixed coordinates, over several combinations of steering mode, automatic functions
 * and a shown score.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Race.Interface;

public sealed class ControlLayoutTests
{
    [Theory]
    [InlineData(SteeringMode.Analog, false, true, false, 340, 30, -841, 32)]
    [InlineData(SteeringMode.Wheel, false, false, false, 420, 140, -781, 32)]
    [InlineData(SteeringMode.Wheel, false, false, true, 554, 140, -622, 120)]
    [InlineData(SteeringMode.Buttons, false, false, true, 554, 30, -622, 0)]
    [InlineData(SteeringMode.Tilt, false, false, true, 570, 58, -622, 32)]
    [InlineData(SteeringMode.Buttons, true, false, false, 440.6f, 58, -781, 32)]
    public void Nitro_and_gears_keep_clear_of_the_steering(
        SteeringMode steering, bool autoThrottle, bool autoTransmission, bool scored, float nitroX, float nitroY, float gearX, float gearY)
    {
        // The notch is 60 in the cases with manual gears and 0 otherwise. Without a score this
        // shows in the gear's X: -841 without a notch, -841 + 60 = -781 with it.
        var notch = autoTransmission ? 0 : 60;
        var layout = ControlLayout.For(steering, autoThrottle, autoTransmission, notch, scored);
        Assert.Equal(new Vector2(nitroX, nitroY), layout.Nitro);
        Assert.Equal(new Vector2(gearX, gearY), layout.Gear);
    }

    [Fact]
    public void The_pedals_and_buttons_move_to_where_the_hands_are()
    {
        // With tilt steering the brake sits at the bottom left; with automatic throttle the right
        // steering button takes the bottom right corner.
        var tilt = ControlLayout.For(SteeringMode.Tilt, false, true, 0, false);
        Assert.Equal((Anchor.BottomLeft, new Vector2(255, 88)), (tilt.BrakeAnchor, tilt.Brake));
        var buttons = ControlLayout.For(SteeringMode.Buttons, true, true, 0, false);
        Assert.Equal((Anchor.BottomRight, new Vector2(-220, 110)), (buttons.RightAnchor, buttons.Right));
    }
}
