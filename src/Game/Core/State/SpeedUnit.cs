/*
 * Names the two units between which GetDefaultSpeedUnit picks by the player's country.
 */
namespace Duneshift.Game.Core.State;

public enum SpeedUnit
{
    Km,
    Mph,
}
