/*
 * Grades traffic in rising order; an unset value is Low, not Moderate.
 */
namespace Duneshift.Game.Core.Races;

[UnknownAs((int)Moderate)]
public enum TrafficDensity
{
    Low,
    Moderate,
    High,
}
