namespace Duneshift.Contract;

/// <summary>All in cents.</summary>
/// <param name="Prices">By product.</param>
/// <param name="PlayMoney">What the player has to pay with.</param>
internal sealed record GetStoreProductsReply(Dictionary<string, long> Prices, long PlayMoney);
