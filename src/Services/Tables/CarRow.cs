using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>A car of cars.json as far as the services sell it.</summary>
internal sealed record CarRow(string CarName, int CarId, int Tier, Dictionary<string, int> Prices, JsonObject CustomData,
    bool StoreVisible, CarRow.Figures Measured)
{
    /// <summary>With all upgrades.</summary>
    public int TopSpeedKmh => Measured.TopSpeedKmh[^1];

    public int UnlockLevel => Whole("UNLCKLVL");

    /// <summary>Adverts to watch instead of paying; 0 when it is sold for money only.</summary>
    public int AdPrice => Whole("PRICE_REWARDEDAD");

    private int Whole(string key) => CustomData[key]?.GetValue<int>() ?? 0;

    /// <param name="TopSpeedKmh">As sold, and with all upgrades.</param>
    internal sealed record Figures(int[] TopSpeedKmh);
}
