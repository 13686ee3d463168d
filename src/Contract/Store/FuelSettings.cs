namespace Duneshift.Contract;

/// <summary>Prices and timings of fuel.</summary>
/// <param name="AdUnits">The units for a video, and for free fuel.</param>
/// <param name="SpecialOfferFactor">The factor by which the special offer gives more.</param>
/// <param name="SpecialOfferAskThreshold">The special offer appears once a day when this amount or less is left.</param>
/// <param name="TimedPrice">Diamonds for <paramref name="TimedSeconds"/> without fuel.</param>
/// <param name="Capacities">Larger tanks, identified by their index in this list.</param>
internal sealed record FuelSettings(int LoadSeconds, int AdUnits, int SpecialOfferFactor, int SpecialOfferAskThreshold,
    int SpecialOfferSeconds, int SinglePrice, int TimedPrice, int TimedSeconds, TankPrice[] Capacities);
