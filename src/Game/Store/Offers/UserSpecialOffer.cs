namespace Duneshift.Game.Store;

/// <summary>The offer that stays until it is bought.</summary>
public sealed class UserSpecialOffer
{
    public int CurrentIndex { get; set; }

    public BundleOffer? SpecialOffer { get; set; }
}
