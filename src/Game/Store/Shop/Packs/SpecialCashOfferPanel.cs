namespace Duneshift.Game.Store;

/// <summary>For players who are short of coins.</summary>
public sealed class SpecialCashOfferPanel() : CurrencyOfferPanel(isGold: true, new GoldItem(), new GoldItem(), new GoldItem());
