namespace Duneshift.Contract;

internal sealed record UpgradeVehicleReply : CarReply
{
    public Upgrade UpgradeType { get; init; }

    /// <summary>The car's new level.</summary>
    public int Level { get; init; }

    public int PriceGold { get; init; }

    public int PriceDiamond { get; init; }
}
