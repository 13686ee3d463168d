namespace Duneshift.Contract;

/// <summary>Videos that a player has watched towards items and not used yet.</summary>
internal sealed class RewardedAdCountersDto
{
    public List<ItemDto> Items { get; init; } = [];

    public List<ExpressionDto> Expressions { get; init; } = [];

    internal abstract class Counter
    {
        public int Count { get; set; }
    }

    /// <summary>For a car, or a kind of change to a car.</summary>
    internal sealed class ItemDto : Counter
    {
        public string ItemId { get; init; } = "";
    }

    internal sealed class ExpressionDto : Counter
    {
        public string Category { get; init; } = "";

        public int Id { get; init; }
    }
}
