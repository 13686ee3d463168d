namespace Duneshift.Game.Store;

/// <summary>The shop's own names of the products that the game asks for by name.</summary>
public static class IAPItems
{
    public const string NoAds = "com.corvane.duneshift.noads";

    /// <summary>The bundle with which adverts end.</summary>
    public const string NoAdsOffer = "com.corvane.duneshift.noadsoffer";
}
