namespace Duneshift.Game.Store;

/// <summary>Offers coins to players who don't have enough.</summary>
public sealed class SpecialCashOfferPanel() : CurrencyOfferPanel(isGold: true, new GoldItem(), new GoldItem(), new GoldItem());
