using System.Diagnostics.CodeAnalysis;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

/// <summary>
/// Everything the game keeps on the device. The values of this file live in memory and last only once
/// <see cref="Save"/> was called; those of the other files are written as they are set.
/// </summary>
public static partial class Registry
{
    private static readonly string[] m_MileCountries = ["US", "GB", "LR"];

    private static StoredState? m_State;
    private static int? m_GameVersionOld;

    static Registry() => HostReset.Register(() =>
    {
        (m_State, m_GameVersionOld) = (null, null);
        IsNoAdsShownInThisRun = IsInterShownInThisRun = IsFacebookAskInThisRun = false;
    });

    /// <summary>The game version that last saved on this device, or the running one on a new device.</summary>
    public static int GameVersionOld => m_GameVersionOld ??= State.LastGameVersion;

    public static bool IsGameFirstRun => State.IsGameFirstRun;

    /// <summary>Volume of the effects, 0 to 1.</summary>
    public static float SoundFX { get => State.SoundFX; set => State.SoundFX = value; }

    /// <summary>Volume of the music, 0 to 1.</summary>
    public static float Music { get => State.Music; set => State.Music = value; }

    /// <summary>The coins of a player who is not logged in.</summary>
    public static int Money { get => State.Money; set => State.Money = value; }

    public static List<string> OwnedCars { get => State.OwnedCars; set => State.OwnedCars = value; }

    public static List<string> OwnedUpgrades { get => State.OwnedUpgrades; set => State.OwnedUpgrades = value; }

    public static string CurrentCar { get => State.CurrentCar; set => State.CurrentCar = value; }

    /// <summary>The text on the number plate, and the player's name while nothing else names them.</summary>
    public static string LicensePlate { get => State.LicensePlate; set => State.LicensePlate = value; }

    public static bool MirrorsActive { get => State.MirrorsActive; set => State.MirrorsActive = value; }

    public static bool GameRated { get => State.GameRated; set => State.GameRated = value; }

    public static bool AutomaticTransmisson
    {
        get => State.AutomaticTransmission;
        set => State.AutomaticTransmission = value;
    }

    public static bool ShowFPS { get => State.ShowFPS; set => State.ShowFPS = value; }

    public static bool ConsentAccepted { get => State.ConsentAccepted; set => State.ConsentAccepted = value; }

    public static bool ItemsGranted { get => State.ItemsGranted; set => State.ItemsGranted = value; }

    public static int GameRateCanceledCount
    {
        get => State.GameRateCanceledCount;
        set => State.GameRateCanceledCount = value;
    }

    public static bool NewUserCoinsAnalyticsSent
    {
        get => State.NewUserCoinsAnalyticsSent;
        set => State.NewUserCoinsAnalyticsSent = value;
    }

    /// <summary>The quality of the race.</summary>
    public static Quality Quality { get => State.Quality; set => State.Quality = value; }

    public static List<string> DownloadedCars { get => State.DownloadedCars; set => State.DownloadedCars = value; }

    public static List<string> DownloadedMaps { get => State.DownloadedMaps; set => State.DownloadedMaps = value; }

    public static List<string> DownloadedAssets { get => State.DownloadedAssets; set => State.DownloadedAssets = value; }

    public static GaragePositionsModel GaragePositions
    {
        get => State.GaragePositions;
        set => State.GaragePositions = value;
    }

    public static RoomSelectionModel RoomSelections { get => State.RoomSelections; set => State.RoomSelections = value; }

    public static UserPreferences UserPreferences { get => State.UserPreferences; set => State.UserPreferences = value; }

    private static StoredState State
    {
        get
        {
            if (m_State != null) return m_State;
            m_State = StoredState.Load(CorvaneVersions.Current.GameVersion);
            AddCar("Prius");
            return m_State;
        }
    }

    /// <summary>Writes all of the values above.</summary>
    public static void Save() => State.Save(CorvaneVersions.Current.GameVersion);

    /// <summary>Forgets the player, after their account was deleted.</summary>
    public static void DeleteAll()
    {
        // Still asked for in this run, so it must be known before it is gone.
        _ = GameVersionOld;
        Preferences.DeleteAll();
        Preferences.Flush();
        Secrets.Delete(CustomAuthIdKey);
        Secrets.Delete("AppleIdentityToken");
        m_State = StoredState.Load(CorvaneVersions.Current.GameVersion);
    }

    public static void AddCar(string car)
    {
        if (!OwnedCars.Contains(car)) OwnedCars.Add(car);
    }

    public static void SetCarColor(string carName, string color) => State.CarColors[carName] = color;

    public static void SetCarSkin(string carName, string skin) => State.CarSkins[carName] = skin;

    public static bool GetCarColor(string carName, [NotNullWhen(true)] out string? color) =>
        State.CarColors.TryGetValue(carName, out color);

    public static bool GetCarSkin(string carName, [NotNullWhen(true)] out string? skin) =>
        State.CarSkins.TryGetValue(carName, out skin);

    public static SpeedUnit GetDefaultSpeedUnit() =>
        m_MileCountries.Contains(CountryManager.PlayerCode) ? SpeedUnit.Mph : SpeedUnit.Km;

    private static void Store(string key, int value, bool flush = false)
    {
        Preferences.Set(key, value);
        if (flush) Preferences.Flush();
    }
}
