namespace Duneshift.Services.Tables;

/// <summary>Something that the practice shop sells.</summary>
/// <param name="GoldAmount">Coins in it.</param>
/// <param name="DiamondAmount">Diamonds in it.</param>
internal sealed record ProductRow(string IapId, int GoldAmount, int DiamondAmount);
