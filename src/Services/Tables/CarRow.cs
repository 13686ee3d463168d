using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>A car of cars.json as far as the services sell it.</summary>
internal sealed record CarRow(string CarName, int CarId, int Tier, Dictionary<string, int> Prices, JsonObject CustomData,
    bool StoreVisible, CarRow.Figures Measured)
{
    private const int UsualUpgrades = 4;

    /// <summary>With all upgrades.</summary>
    public int TopSpeedKmh => Measured.TopSpeedKmh[^1];

    public int UnlockLevel => Whole("UNLCKLVL");

    /// <summary>Adverts to watch instead of paying; 0 when it is sold for money only.</summary>
    public int AdPrice => Whole("PRICE_REWARDEDAD");

    /// <summary>Whether the dealer lends it for a test drive.</summary>
    public bool IsLent => StoreVisible && Whole("TSTDRVADS") > 0;

    /// <summary>As it is sold.</summary>
    public string Color => CustomData["COLOR"]!.GetValue<string>();

    public int PaintPrice => Whole("PPRICE");

    /// <summary>Cars without such a price use that of their paint.</summary>
    public int SkinPrice => Whole("SPRICE") is > 0 and var price ? price : PaintPrice;

    /// <inheritdoc cref="SkinPrice"/>
    public int UpgradePrice => Whole("UPPRICE") is > 0 and var price ? price : PaintPrice;

    /// <summary>When there is one, it is paid in place of coins.</summary>
    public int UpgradePriceDiamonds => Whole("UPPRICEDI");

    public int MaxUpgrades => CustomData["MAXUPGRADES"]?.GetValue<int>() ?? UsualUpgrades;

    /// <summary>The car at a store's prices. Whatever the store doesn't list stays the same.</summary>
    public CarRow In(StoreRow store)
    {
        var (prices, data) = (new Dictionary<string, int>(Prices), CustomData.DeepClone().AsObject());
        foreach (var (currency, price) in store.Prices) prices[currency] = price;
        foreach (var (key, value) in store.CustomData ?? [])
            if (value != null) data[key] = value.DeepClone();
        return this with { Prices = prices, CustomData = data };
    }

    private int Whole(string key) => CustomData[key]?.GetValue<int>() ?? 0;

    /// <param name="TopSpeedKmh">As sold, and with all upgrades.</param>
    internal sealed record Figures(int[] TopSpeedKmh);
}
