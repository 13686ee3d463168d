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
    public static void LoadFuel() => Ask(new LoadFuelRequest(), Fuel.Parse);

    /// <summary>Buys fuel, hours without it or a larger tank, or fetches what a video was watched for.</summary>
    /// <param name="buyFuelType">Which of them.</param>
    /// <param name="capacityIndex">The tank's place in <see cref="FuelStoreSettings.CapacityUpgrades"/>.</param>
    /// <param name="callback">Called when the fuel has arrived.</param>
    /// <param name="callIfFailed">Called instead if the purchase failed or there was no answer.</param>
    public static void BuyFuel(BuyFuelType buyFuelType, int capacityIndex, Action? callback = null, Action? callIfFailed = null) => AskForFuel(
        new BuyFuelRequest($"{buyFuelType}".ToLowerInvariant(), capacityIndex), buyFuelType == BuyFuelType.Ad, callback, callIfFailed);

    /// <summary>Takes the day's free fuel.</summary>
    public static void UseFuelOffer(Action? callback = null) => AskForFuel(new UseFuelOfferRequest(), isEarned: true, callback, null);

    /// <summary>Takes the tank's special offer: more fuel for a video that was watched, or more hours without it.</summary>
    public static void UseFuelSpecialOffer(bool ad, Action? callback = null, Action? callIfFailed = null) => AskForFuel(
        new UseFuelSpecialOfferRequest(ad ? "ad" : "timed"), ad, callback,
        // If the offer has ended during the video, the player gets what any other video brings.
        ad ? () => BuyFuel(BuyFuelType.Ad, 0, callback, callIfFailed) : callIfFailed);

    /// <summary>
    /// Requests fuel. If it was earned with a video, the request is repeated until it succeeds; after a failed purchase the
    /// player decides.
    /// </summary>
    private static void AskForFuel(IRequest<FuelReply> wish, bool isEarned, Action? callback, Action? callIfFailed)
    {
        if (isEarned) SendUntilAnswered(wish, Take, callIfFailed);
        else Buy(wish, Take, callIfFailed);

        void Take(FuelReply reply)
        {
            TriggerInventoryUpdated();
            callback?.Invoke();
        }
    }

    private static void CheckFuel()
    {
        if (Clock.Real - m_LastFuelLoad <= SecondsBetweenFuelLoads || Fuel.CurrentFuel >= Fuel.FuelCapacity
            || Fuel.GetLoadRemainingSeconds() >= 0) return;
        m_LastFuelLoad = Clock.Real;
        LoadFuel();
    }

    private static void SetDefaultFuel()
    {
        m_LastFuelLoad = -1000;
        FuelStoreSettings = new FuelStoreSettings();
        Fuel = new Fuel();
    }
}
