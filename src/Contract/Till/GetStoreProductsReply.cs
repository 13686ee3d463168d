namespace Duneshift.Contract;

/// <summary>All in cents.</summary>
/// <param name="Prices">By product.</param>
/// <param name="PlayMoney">The player's play money.</param>
internal sealed record GetStoreProductsReply(Dictionary<string, long> Prices, long PlayMoney);
