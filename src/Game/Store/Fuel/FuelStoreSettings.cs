namespace Duneshift.Game.Store;

/// <summary>Prices and times for fuel.</summary>
public sealed class FuelStoreSettings
{
    /// <summary>Units that a video adds.</summary>
    public int AdUnits { get; set; } = 1;

    /// <summary>The factor by which the special offer gives more.</summary>
    public int SpecialOfferFactor { get; set; } = 1;

    /// <summary>The special offer opens by itself when this amount of fuel or less is left.</summary>
    public int SpecialOfferAskThreshold { get; set; } = 1;

    /// <summary>Seconds for one unit to refill.</summary>
    public int LoadSeconds { get; set; } = 900;

    public int FuelPriceDiamond { get; set; } = 5;

    public int TimedFuelSeconds { get; set; } = 21_600;

    public int TimedFuelPriceDiamond { get; set; } = 100;

    public int TimedFuelHours => TimedFuelSeconds / 3600;

    /// <summary>The services identify an upgrade by its index in this list.</summary>
    public List<FuelCapacityUpgrade> CapacityUpgrades { get; } =
    [
        new() { Capacity = 2, PriceDiamond = 99 },
        new() { Capacity = 4, PriceDiamond = 149 },
        new() { Capacity = 6, PriceDiamond = 199 },
    ];

    internal void Parse(FuelSettings settings)
    {
        LoadSeconds = settings.LoadSeconds;
        AdUnits = settings.AdUnits;
        SpecialOfferFactor = settings.SpecialOfferFactor;
        SpecialOfferAskThreshold = settings.SpecialOfferAskThreshold;
        FuelPriceDiamond = settings.SinglePrice;
        TimedFuelPriceDiamond = settings.TimedPrice;
        TimedFuelSeconds = settings.TimedSeconds;
        CapacityUpgrades.Clear();
        CapacityUpgrades.AddRange(settings.Capacities.Select(tank => new FuelCapacityUpgrade { Capacity = tank.Capacity, PriceDiamond = tank.Price }));
    }
}
