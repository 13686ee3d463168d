namespace Duneshift.Contract;

/// <summary>The offer that stays until it is bought.</summary>
internal sealed record UserSpecialOffer(int CurrentIndex, BundleOffer SpecialOffer);
