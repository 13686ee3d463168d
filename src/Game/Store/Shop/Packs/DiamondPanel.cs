namespace Duneshift.Game.Store;

/// <summary>The packs of diamonds.</summary>
public sealed class DiamondPanel() : CurrencyPanel(item => item.DiamondAmount, () => new DiamondItem { IsWide = true });
