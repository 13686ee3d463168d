namespace Duneshift.Contract;

/// <summary>Something that a player owns.</summary>
internal sealed record InventoryItem
{
    public string ItemId { get; init; } = "";

    public string InstanceId { get; init; } = "";

    public string ItemClass { get; init; } = "";

    /// <summary>The remaining uses; null for things that aren't used up.</summary>
    public int? RemainingUses { get; init; }

    public ItemData CustomData { get; init; } = new();
}
