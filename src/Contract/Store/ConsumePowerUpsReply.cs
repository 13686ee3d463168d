namespace Duneshift.Contract;

internal sealed record ConsumePowerUpsReply : Balances
{
    public int Consumed { get; init; }

    /// <summary>All that the player has left.</summary>
    public List<InventoryItem> NewPowerUps { get; init; } = null!;
}
