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
    private static ServiceClock m_Clock = new();
    private static int m_CountryUnCode;
    private static string m_DisplayName = "";
    private static int m_PreviousXp;

    static OnlineServicePF()
    {
        SetDefaults();
        HostReset.Register(() =>
        {
            ClearEvents();
            SetDefaults();
        });
    }

    public static string PlayFabId { get; private set; } = "";

    public static string PlayFabEntityId { get; private set; } = "";

    public static string PlayFabEntityType { get; private set; } = "";

    /// <summary>Gives access to the player's account, so it must never be shown, logged or stored.</summary>
    public static string SessionTicket { get; private set; } = "";

    /// <summary>Whether the last login created the account.</summary>
    public static bool NewlyCreatedAccount { get; private set; }

    /// <summary>Whether the last login was refused because the account was deleted.</summary>
    public static bool LoginFailedAccountDeleted { get; private set; }

    /// <summary>Whether the player deleted the account in this run. There is no login before the next start.</summary>
    public static bool PlayerAccountJustDeleted { get; internal set; }

    /// <summary>Whether the duel rooms can be entered.</summary>
    public static bool PhotonCustomAuthReady => IsLoggedIn();

    /// <summary>Whether all data that a login requests has arrived.</summary>
    public static bool IsWelcomeDataReceived { get; private set; }

    /// <summary>Whether the player may open the developer console.</summary>
    public static bool IsAdmin { get; private set; }

    public static string? CountryCode { get => CountryManager.PlayerCode; set => CountryManager.PlayerCode = value; }

    /// <summary>The country's numeric code; negative while the player hides it.</summary>
    public static int CountryUnCode
    {
        get => m_CountryUnCode;
        set
        {
            m_CountryUnCode = value;
            Registry.ShowFlag = value >= 0;
        }
    }

    public static string DisplayName
    {
        get => IsDisplayNameEmpty ? Registry.LicensePlate : m_DisplayName;
        set => m_DisplayName = value;
    }

    public static bool IsDisplayNameEmpty => string.IsNullOrEmpty(m_DisplayName);

    /// <summary>The same as others are shown theirs.</summary>
    public static DriverName OwnName => new(DisplayName, IsMe: true);

    /// <summary>The player's picture; before the login, the one last chosen on this device.</summary>
    public static string? AvatarURL
    {
        get => UnsentChoices.Avatar is { } chosen ? AvatarManager.WriteUrl(chosen) : field ?? AvatarManager.WriteUrl(UnsentChoices.Worn.EquippedAvatar);
        set;
    }

    /// <summary>The services' time, on which all days, countdowns and limits are based.</summary>
    public static DateTime ServerTime => m_Clock.Now;

    /// <summary>The same in whole seconds since 1970.</summary>
    public static long ServerTimeSecondsSinceEpoch => (long)(ServerTime - DateTime.UnixEpoch).TotalSeconds;

    public static bool IsLoggedIn() => m_LoggedIn && BackendClient.HasSession;

    /// <summary>Called once a frame by the garage and the race.</summary>
    public static void Update()
    {
        EndlessLeaderboard.Update();
        PvPLeaderboard.Update();
        WinningsLeaderboard.Update();
        WinningsWeeklyLeaderboard.Update();
        // In every frame, or the countdown would stand at 0 before the unit comes.
        CheckFuel();
        var isSecond = Clock.Frame % 60 == 0;
        if (isSecond)
        {
            UpdateGifts();
            // Without a connection the question takes long to fail, and the results would wait behind it.
            if (BackendClient.IsReachable && m_Clock.IsDue()) GetTime();
        }

        if (MyXp != m_PreviousXp)
        {
            UserXpUpdated?.Invoke();
            m_PreviousXp = MyXp;
        }

        // Without a connection nobody knows who is online.
        if (BackendClient.IsReachable != m_WasReachable)
        {
            m_WasReachable = BackendClient.IsReachable;
            TellFriends();
        }

        UpdateLoop?.Invoke();
        if (isSecond) SecondlyLoop?.Invoke();
    }

    private static void SetDefaults()
    {
        m_LoggedIn = NewlyCreatedAccount = LoginFailedAccountDeleted = PlayerAccountJustDeleted = false;
        IsWelcomeDataReceived = IsAdmin = IsLoggingIn = false;
        m_DeletionInDoubt = null;
        LoginHindrance = NoConnection;
        m_UnansweredClaims.Clear();
        UseLatestCloudscriptRevision = false;
        PlayFabId = PlayFabEntityId = PlayFabEntityType = SessionTicket = m_DisplayName = "";
        CountryCode = AvatarURL = null;
        m_Clock = new ServiceClock();
        m_CountryUnCode = m_PreviousXp = 0;
        SetDefaultInventory();
        SetDefaultSettings();
        SetDefaultRewards();
        SetDefaultStatistics();
        SetDefaultFuel();
        SetDefaultRaces();
        SetDefaultWelcomeData();
        SetDefaultShop();
        SetDefaultOffers();
        SetDefaultTill();
        SetDefaultPowerUps();
        ForgetFriends();
    }
}
