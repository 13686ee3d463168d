namespace Duneshift.Game.Store;

/// <summary>Prices and times for fuel.</summary>
public sealed class FuelStoreSettings
{
    public FuelStoreSettings() => Parse(new FuelSettings());

    /// <summary>Units that a video adds.</summary>
    public int AdUnits { get; set; }

    /// <summary>The factor by which the special offer gives more.</summary>
    public int SpecialOfferFactor { get; set; }

    /// <summary>The special offer opens by itself when this amount of fuel or less is left.</summary>
    public int SpecialOfferAskThreshold { get; set; }

    /// <summary>Seconds for one unit to refill.</summary>
    public int LoadSeconds { get; set; }

    public int FuelPriceDiamond { get; set; }

    public int TimedFuelSeconds { get; set; }

    public int TimedFuelPriceDiamond { get; set; }

    public int TimedFuelHours => TimedFuelSeconds / 3600;

    /// <summary>The services identify an upgrade by its index in this list.</summary>
    public List<FuelCapacityUpgrade> CapacityUpgrades { get; } = [];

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
