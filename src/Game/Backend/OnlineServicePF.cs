using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// The game's client of the hosted services. It holds everything the services know about the player, for the rest of the
/// game to read, and raises an event when a part of it changes.
/// </summary>
public static partial class OnlineServicePF
{
    private static bool m_LoggedIn;
    private static TimeSpan m_TimeDiff;
    private static int m_PreviousXp;

    static OnlineServicePF()
    {
        SetDefaults();
        HostReset.Register(() =>
        {
            SetDefaults();
            ClearEvents();
        });
    }

    public static string PlayFabId { get; private set; } = "";

    public static bool NewlyCreatedAccount { get; private set; }

    /// <summary>The player's country as the services see it, two letters, or an empty text while unknown.</summary>
    public static string CountryCode { get; private set; } = "";

    /// <summary>The services' clock: the device's own, set right by what they said at login.</summary>
    public static DateTime ServerTime => Clock.UtcNow + m_TimeDiff;

    /// <summary>Whole seconds since 1970 on the device's own clock.</summary>
    public static long ServerTimeSecondsSinceEpoch => (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public static bool IsLoggedIn() => m_LoggedIn;

    /// <summary>Called once a frame by the garage and the race.</summary>
    public static void Update()
    {
        if (MyXp != m_PreviousXp)
        {
            UserXpUpdated?.Invoke();
            m_PreviousXp = MyXp;
        }

        UpdateLoop?.Invoke();
        if (Clock.Frame % 60 == 0) SecondlyLoop?.Invoke();
    }

    private static void SetDefaults()
    {
        m_LoggedIn = false;
        m_TimeDiff = TimeSpan.Zero;
        m_PreviousXp = 0;
        PlayFabId = "";
        CountryCode = "";
        NewlyCreatedAccount = false;
        SetDefaultInventory();
        SetDefaultSettings();
        SetDefaultRaces();
        SetDefaultPowerUps();
        Fuel = new Store.Fuel();
        FuelStoreSettings = new Store.FuelStoreSettings();
    }
}
