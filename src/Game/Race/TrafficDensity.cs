using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

[UnknownAs((int)Moderate)]
public enum TrafficDensity
{
    Low,
    Moderate,
    High,
}
