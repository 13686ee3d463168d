namespace Duneshift.Contract;

/// <summary>A reward as designers describe it: money, fuel, an item, several at once, or the first that is of use.</summary>
internal sealed record RewardRow(string Type, string? Code, int Amount, string? ItemId, RewardRow[]? Rewards, RewardRow[]? Fallbacks);
