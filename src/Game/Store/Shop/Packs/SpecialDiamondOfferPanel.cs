namespace Duneshift.Game.Store;

/// <summary>Offers diamonds to players who don't have enough.</summary>
public sealed class SpecialDiamondOfferPanel() : CurrencyOfferPanel(isGold: false, new DiamondItem(), new DiamondItem(), new DiamondItem());
