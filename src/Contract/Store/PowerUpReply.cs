namespace Duneshift.Contract;

internal sealed record PowerUpReply : Balances
{
    /// <summary>All that the player has.</summary>
    public List<InventoryItem> NewPowerUps { get; init; } = null!;

    public PurchaseResponseModel PurchaseResult { get; init; } = null!;
}
