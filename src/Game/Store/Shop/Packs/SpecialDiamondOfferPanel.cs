namespace Duneshift.Game.Store;

/// <summary>For players who are short of diamonds.</summary>
public sealed class SpecialDiamondOfferPanel() : CurrencyOfferPanel(isGold: false, new DiamondItem(), new DiamondItem(), new DiamondItem());
