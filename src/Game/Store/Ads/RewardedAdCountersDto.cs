namespace Duneshift.Game.Store;

/// <summary>Videos that the player has watched towards things, as the services tell it.</summary>
public sealed class RewardedAdCountersDto
{
    public List<ItemDto> Items { get; set; } = [];

    public List<ExpressionDto> Expressions { get; set; } = [];

    public sealed record ItemDto(string ItemId, int Count);

    public sealed record ExpressionDto(int Id, string Category, int Count);
}
