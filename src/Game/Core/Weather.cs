/*
 * Names the kinds of weather; Clear comes first and is therefore the default value.
 */
namespace Duneshift.Game.Core;

public enum Weather
{
    Clear,
    Rainy,
    Snowy,
}
