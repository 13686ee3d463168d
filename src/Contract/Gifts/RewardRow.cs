namespace Duneshift.Contract;

/// <summary>
/// A reward as described in the tables: money, fuel, an item, several rewards at once, or the first useful one of several.
/// </summary>
internal sealed record RewardRow(string Type, string? Code, int Amount, string? ItemId, RewardRow[]? Rewards, RewardRow[]? Fallbacks);
