/*
 * Names three seasons, numbered from 0 in this order, so an unset value means Summer.
 */
namespace Duneshift.Game.Core;

public enum Season
{
    Summer,
    Autumn,
    Winter,
}
