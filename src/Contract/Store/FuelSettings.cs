namespace Duneshift.Contract;

/// <summary>Prices and timings of fuel.</summary>
/// <param name="AdUnits">For one video, and as a present.</param>
/// <param name="SpecialOfferFactor">How much more the special offer brings.</param>
/// <param name="SpecialOfferAskThreshold">It comes once a day when so little is left.</param>
/// <param name="TimedPrice">Diamonds for <paramref name="TimedSeconds"/> without fuel.</param>
/// <param name="Capacities">Larger tanks, which are bought by their place in this list.</param>
internal sealed record FuelSettings(int LoadSeconds, int AdUnits, int SpecialOfferFactor, int SpecialOfferAskThreshold,
    int SpecialOfferSeconds, int SinglePrice, int TimedPrice, int TimedSeconds, TankPrice[] Capacities);
