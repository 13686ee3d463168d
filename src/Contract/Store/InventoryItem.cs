namespace Duneshift.Contract;

/// <summary>Something that a player owns.</summary>
internal sealed record InventoryItem
{
    public string ItemId { get; init; } = "";

    public string InstanceId { get; init; } = "";

    public string ItemClass { get; init; } = "";

    /// <summary>Only of what is used up.</summary>
    public int? RemainingUses { get; init; }

    public ItemData CustomData { get; init; } = new();
}
