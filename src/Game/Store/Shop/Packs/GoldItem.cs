namespace Duneshift.Game.Store;

/// <summary>A pack of coins.</summary>
public sealed class GoldItem() : CurrencyItem(isGold: true);
