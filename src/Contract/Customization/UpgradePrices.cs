namespace Duneshift.Contract;

/// <summary>
/// How an upgrade's price grows with the levels that the car has. The steps are single-precision: reckoned in any other way, the
/// price that is paid would be a coin off the one that the player saw.
/// </summary>
/// <param name="Growth">How much dearer each level makes the next.</param>
internal sealed record UpgradePrices(float Growth, float Handling, float Braking, float Nitro, float Acceleration)
{
    /// <param name="upgrade">Each has a factor of its own.</param>
    /// <param name="first">What the first level costs before that factor.</param>
    /// <param name="level">What the car has.</param>
    public int Next(Upgrade upgrade, int first, int level) => (int)(FactorOf(upgrade) * (first + (int)(Growth * level * first)));

    private float FactorOf(Upgrade upgrade) => upgrade switch
    {
        Upgrade.Handling => Handling,
        Upgrade.Braking => Braking,
        Upgrade.Nitro => Nitro,
        Upgrade.Acceleration => Acceleration,
        _ => 1,
    };
}
