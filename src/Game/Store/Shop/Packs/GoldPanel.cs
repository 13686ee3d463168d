namespace Duneshift.Game.Store;

/// <summary>The packs of coins.</summary>
public sealed class GoldPanel() : CurrencyPanel(item => item.GoldAmount, () => new GoldItem { IsWide = true });
