namespace Duneshift.Contract;

/// <summary>The answer to a purchase of a car, or of something for one.</summary>
internal abstract record CarReply : Balances
{
    /// <summary>Everything that the player owns now; null from services of an earlier version.</summary>
    public List<InventoryItem>? Inventory { get; set; }
}
