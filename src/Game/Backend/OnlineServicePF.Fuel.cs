using System.Text.Json.Nodes;
using Duneshift.Engine.Time;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    private const float SecondsBetweenFuelLoads = 30;

    private static double m_LastFuelLoad;

    public static Fuel Fuel { get; private set; } = null!;

    public static FuelStoreSettings FuelStoreSettings { get; private set; } = null!;

    /// <summary>Fetches the tank with what has refilled.</summary>
    public static void LoadFuel()
    {
        m_LastFuelLoad = Clock.Real;
        Ask("loadFuel", null, Fuel.Parse);
    }

    /// <summary>Fetches the fuel of whichever kind was bought, or earned by a video.</summary>
    public static void BuyFuel(BuyFuelType buyFuelType, int capacityIndex, Action? callback = null) =>
        Ask("buyFuel", new { buyType = $"{buyFuelType}".ToLowerInvariant(), capacityIndex }, reply =>
        {
            if (reply["FUEL"] is JsonObject fuel) Fuel.Parse(fuel);
            Diamonds = reply["BalanceDI"].AsInt() ?? Diamonds;
            ParseSpentDI(reply);
            TriggerInventoryUpdated();
            callback?.Invoke();
        });

    private static void CheckFuel()
    {
        if (Clock.Real - m_LastFuelLoad > SecondsBetweenFuelLoads && Fuel.CurrentFuel < Fuel.FuelCapacity
            && Fuel.GetLoadRemainingSeconds() < 0) LoadFuel();
    }

    private static void SetDefaultFuel()
    {
        m_LastFuelLoad = -1000;
        FuelStoreSettings = new FuelStoreSettings();
        Fuel = new Fuel();
    }
}
