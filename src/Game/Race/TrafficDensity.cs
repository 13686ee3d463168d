namespace Duneshift.Game.Race;

public enum TrafficDensity
{
    Low,
    Moderate,
    High,
}
