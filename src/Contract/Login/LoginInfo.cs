namespace Duneshift.Contract;

/// <summary>The data that a game gets with the login.</summary>
/// <param name="Currencies">The balances by currency.</param>
/// <param name="TitleData">Settings that are the same for all players, by name, each as text.</param>
/// <param name="ReadOnlyData">The player's own records by name.</param>
/// <param name="Xp">The player's experience; null from services of an earlier version.</param>
internal sealed record LoginInfo(PlayerName? Profile, List<InventoryItem>? Inventory, Dictionary<string, int>? Currencies,
    Dictionary<string, string>? TitleData, Dictionary<string, PlayerRecord>? ReadOnlyData, int? Xp);
