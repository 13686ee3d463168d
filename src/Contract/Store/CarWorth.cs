namespace Duneshift.Contract;

/// <summary>What a car adds to a garage's worth.</summary>
internal static class CarWorth
{
    /// <summary>Cars for diamonds stand between others for coins; by these a diamond is worth so much.</summary>
    private const int CoinsPerDiamond = 300;

    public static int Of(int coins, int diamonds) => diamonds > 0 ? diamonds * CoinsPerDiamond : coins;
}
