/*
 * Names three seasons with the same numbers as the enum in Duneshift.Game.Core, but as a separate
 * type.
 */
namespace Duneshift.Game.Core.Seasons;

[UnknownAs]
public enum Season
{
    Summer,
    Autumn,
    Winter,
}
