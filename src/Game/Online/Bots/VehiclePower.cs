/*
 * OpponentData parses these by name; unreadable text gives Normal, the zero value.
 */
namespace Duneshift.Game.Online.Bots;

public enum VehiclePower
{
    Normal,
    Powerful,
}
