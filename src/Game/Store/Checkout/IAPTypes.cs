namespace Duneshift.Game.Store;

/// <summary>The kinds of products.</summary>
public enum IAPTypes
{
    /// <summary>A pack of one currency, always on sale.</summary>
    StandardOffer,
    LimitedOffer,
    SpecialOffer,

    /// <summary>A better pack for players who are short of coins.</summary>
    UpgradeOfferCash,

    /// <summary>A better pack for players who are short of diamonds.</summary>
    UpgradeOfferDiamond,
    FixedBundleOffer,
}
