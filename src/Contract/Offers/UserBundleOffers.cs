namespace Duneshift.Contract;

/// <summary>Everything that is offered to a player now.</summary>
internal sealed record UserBundleOffers(UserSpecialOffer SPECIAL_OFFER, UserLimitedOffer LIMITED_OFFER);
