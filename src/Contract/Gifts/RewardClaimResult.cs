namespace Duneshift.Contract;

/// <summary>What a player has after a reward that may have been anything. Each flag says whether the value after it counts.</summary>
internal sealed record RewardClaimResult
{
    public bool UpdatedCO { get; init; }

    public int NewAmountCO { get; init; }

    public bool UpdatedDI { get; init; }

    public int NewAmountDI { get; init; }

    public bool UpdatedFuel { get; init; }

    public FuelModel? NewFuel { get; init; }

    public bool UpdatedInventory { get; init; }

    public List<InventoryItem>? NewInventory { get; init; }
}
