/*
 * Stacks two buttons around a lever icon, with hints for the keys A and Z, and passes each press
 * on to the player's car.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Shifts up and down.</summary>
public sealed class GearButtons : Plate
{
    public GearButtons()
    {
        (Anchor, Size, IsGlass) = (Anchor.Left, new Vector2(92, 216), true);
        Children =
        [
            new Image { Icon = Icons.Lever, Size = new Vector2(38), Color = Palette.Chalk.WithAlpha(0.6f) },
            Shift(Icons.Up, Anchor.Top, OnGearUpPressed),
            Shift(Icons.Down, Anchor.Bottom, OnGearDownPressed),
            new Keycap { Text = "A", Anchor = Anchor.Top, Y = 16 },
            new Keycap { Text = "Z", Anchor = Anchor.Bottom, Y = -16 },
        ];
    }

    /// <summary>
    /// Static, so it can be called without the buttons; while there is no race or no car, it does
    /// nothing.
    /// </summary>
    public static void OnGearUpPressed() => GameManager.Instance?.UserCar?.ShiftUp();

    public static void OnGearDownPressed() => GameManager.Instance?.UserCar?.ShiftDown();

    /// <summary>
    /// Goes without glass, which the surrounding plate already has.
    /// </summary>
    private static IconButton Shift(Icon icon, Anchor side, Action onClick) =>
        new() { HasGlass = false, Icon = icon, Dock = side, Size = new Vector2(92, 84), TakesFocus = false, OnClick = onClick };
}
