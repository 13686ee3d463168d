namespace Duneshift.Contract;

/// <summary>What a car can do at its best. Neither the services nor the opponent's game believe who claims more.</summary>
internal static class CarSpeed
{
    /// <summary>How far nitro and power-ups take a car beyond its own top speed.</summary>
    private const double Boost = 1.25;

    /// <param name="topSpeedKmh">The car's own, with all upgrades.</param>
    public static double MostMetresPerSecond(double topSpeedKmh) => topSpeedKmh * Boost / 3.6;
}
