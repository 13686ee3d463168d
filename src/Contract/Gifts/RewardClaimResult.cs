namespace Duneshift.Contract;

/// <summary>The player's new state after any kind of reward. Each flag says whether the value after it is set.</summary>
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
