namespace Duneshift.Game.Store;

/// <summary>A pack of diamonds.</summary>
public sealed class DiamondItem() : CurrencyItem(isGold: false);
