/*
 * Its number is the index into GameResources.WheaterIcons, so both must keep the same order.
 */
namespace Duneshift.Game.Core.Seasons;

[UnknownAs]
public enum Weather
{
    Clear,
    Rainy,
    Snowy,
}
