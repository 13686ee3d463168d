namespace Duneshift.Contract;

/// <summary>All in cents.</summary>
/// <param name="Prices">By product.</param>
/// <param name="PlayMoney">The player's play money.</param>
/// <param name="IsPlayMoneyFull">Whether no more can be saved. Older servers don't tell.</param>
internal sealed record GetStoreProductsReply(Dictionary<string, long> Prices, long PlayMoney, bool IsPlayMoneyFull);
