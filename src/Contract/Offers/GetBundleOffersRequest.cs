namespace Duneshift.Contract;

/// <summary>Asks for the bundles that the player can buy today.</summary>
internal sealed record GetBundleOffersRequest : IRequest<UserBundleOffers>;
