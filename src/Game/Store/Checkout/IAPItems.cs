namespace Duneshift.Game.Store;

/// <summary>The shop's ids of products that the code refers to.</summary>
public static class IAPItems
{
    public const string NoAds = "com.corvane.duneshift.noads";

    /// <summary>The bundle that includes the removal of adverts.</summary>
    public const string NoAdsOffer = "com.corvane.duneshift.noadsoffer";
}
