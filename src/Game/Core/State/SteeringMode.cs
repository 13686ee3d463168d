/*
 * Lists the ways to steer, one of which SettingsManager.SteeringMode stores as the player's
 * choice.
 */
namespace Duneshift.Game.Core.State;

public enum SteeringMode
{
    Tilt,
    Buttons,
    Analog,
    Wheel,
}
