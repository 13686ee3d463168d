namespace Duneshift.Contract;

/// <summary>Prices and timings of fuel. Designers name only what they change.</summary>
internal sealed record FuelSettings
{
    /// <summary>Until another unit is in the tank.</summary>
    public int LoadSeconds { get; init; } = 900;

    /// <summary>The units for a video, and for free fuel.</summary>
    public int AdUnits { get; init; } = 1;

    /// <summary>The factor by which the special offer gives more.</summary>
    public int SpecialOfferFactor { get; init; } = 1;

    /// <summary>The special offer appears once a day when this amount or less is left.</summary>
    public int SpecialOfferAskThreshold { get; init; } = 1;

    public int SpecialOfferSeconds { get; init; } = 1800;

    /// <summary>Diamonds for one unit.</summary>
    public int SinglePrice { get; init; } = 5;

    /// <summary>Diamonds for <see cref="TimedSeconds"/> without fuel.</summary>
    public int TimedPrice { get; init; } = 100;

    public int TimedSeconds { get; init; } = 21_600;

    /// <summary>Larger tanks, identified by their index in this list.</summary>
    public TankPrice[] Capacities { get; init; } = [new(2, 99), new(4, 149), new(6, 199)];
}
