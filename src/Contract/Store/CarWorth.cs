namespace Duneshift.Contract;

/// <summary>What a car adds to a garage's worth.</summary>
internal static class CarWorth
{
    /// <summary>The value of a diamond in coins, derived from cars of similar quality.</summary>
    private const int CoinsPerDiamond = 300;

    public static int Of(int coins, int diamonds) => diamonds > 0 ? diamonds * CoinsPerDiamond : coins;
}
