namespace Duneshift.Contract;

/// <summary>The offers of one day.</summary>
/// <param name="CurrentTime">When the day began, in epoch seconds.</param>
/// <param name="PreviousOffers">Yesterday's.</param>
internal sealed record UserLimitedOffer(long CurrentTime, List<BundleOffer> CurrentOffers, List<BundleOffer> PreviousOffers);
