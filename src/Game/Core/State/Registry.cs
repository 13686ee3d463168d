using System.Diagnostics.CodeAnalysis;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Core.State;

/// <summary>
/// Everything that the game stores on the device. The values in this file are kept in memory until <see cref="Save"/>; those in
/// the other files are written when they are set.
/// </summary>
public static partial class Registry
{
    /// <summary>The car that every player has from the start.</summary>
    public const string FirstCar = "Prius";

    private static readonly string[] m_MileCountries = ["US", "GB", "LR"];

    // These read as they were when the run started; each save writes the running version, and that it was not the first run.
    private static readonly BufferedSetting<int> m_GameVersion = new(
        "1", Scrambled.Number(0).As(number => number > 0 ? number : CorvaneVersions.Current.GameVersion, _ => CorvaneVersions.Current.GameVersion));
    private static readonly BufferedSetting<bool> m_IsGameFirstRun = new("2", Scrambled.Flag(true).As(flag => flag, _ => false));

    private static readonly BufferedAccountSetting<int> m_Money = new("5", Scrambled.Number(750));
    private static readonly BufferedAccountSetting<int> m_Xp = new("Xp", Scrambled.Number());
    private static readonly BufferedAccountSetting<int> m_ChallengeLevel = new("ChallengeLevel", Scrambled.Number());
    private static readonly BufferedAccountSetting<List<string>> m_OwnedCars = new("6", Scrambled.List());
    private static readonly BufferedAccountSetting<List<string>> m_OwnedUpgrades = new("7", Scrambled.List());
    private static readonly BufferedAccountSetting<string> m_CurrentCar = new("8", Scrambled.Text(FirstCar));
    private static readonly BufferedAccountSetting<string> m_LicensePlate = new("9_V2", new StoredForm<string>(
        text => text.Length > 0 ? text : EncoderDecoder.Decode(Preferences.GetText("9"), "Player"), text => text));
    private static readonly Setting<string> m_DeviceId = new("DeviceId", Plain.Text());
    private static readonly BufferedSetting<bool> m_GameRated = new("14", Scrambled.Flag());
    private static readonly BufferedAccountSetting<Dictionary<string, string>> m_CarColors = new("16", Scrambled.Map());
    private static readonly BufferedSetting<bool> m_ShowFPS = new("17", Scrambled.Flag());
    private static readonly BufferedSetting<bool> m_ConsentAccepted = new("18", Scrambled.Flag());
    private static readonly BufferedSetting<bool> m_ItemsGranted = new("19", Scrambled.Flag());
    private static readonly BufferedSetting<int> m_GameRateCanceledCount = new("20", Scrambled.Number());
    private static readonly BufferedSetting<bool> m_NewUserCoinsAnalyticsSent = new("21", Scrambled.Flag());
    private static readonly BufferedSetting<Quality> m_Quality = new("22", Scrambled.Number((int)Quality.Low).AsChoice(Quality.Low));
    private static readonly BufferedAccountSetting<Dictionary<string, string>> m_CarSkins = new("23", Scrambled.Map());
    private static readonly BufferedAccountSetting<Dictionary<string, int[]>> m_CarUpgrades =
        new("CarUpgrades", Plain.Record(() => new Dictionary<string, int[]>()));
    private static readonly BufferedSetting<List<string>> m_DownloadedCars = new("DownloadedCars", Scrambled.List());
    private static readonly BufferedSetting<List<string>> m_DownloadedMaps = new("DownloadedMaps", Scrambled.List());
    private static readonly BufferedSetting<List<string>> m_DownloadedAssets = new("DownloadedAssets", Scrambled.List());
    private static readonly BufferedSetting<List<string>> m_StoppedAssets = new("StoppedAssets", Scrambled.List());
    private static readonly BufferedAccountSetting<GaragePositionsModel> m_GaragePositions =
        new("GaragePositions", Plain.Record(GaragePositionsModel.GetDefault));
    private static readonly BufferedAccountSetting<RoomSelectionModel> m_RoomSelections =
        new("RoomSelections", Plain.Record(() => new RoomSelectionModel()));
    private static readonly BufferedSetting<UserPreferences> m_UserPreferences =
        new("UserPreferences", Plain.Record(() => new UserPreferences()));
    private static readonly BufferedSetting<List<UnsentChoice>> m_UnsentChoices = new("UnsentChoices", Plain.Record(() => new List<UnsentChoice>()));
    private static readonly BufferedSetting<List<UnsentVideo>> m_UnsentVideos = new("UnsentVideos", Plain.Record(() => new List<UnsentVideo>()));

    private static int? m_GameVersionOld;
    private static bool m_HasFirstCar;

    static Registry() => HostReset.Register(() =>
    {
        (m_GameVersionOld, m_HasFirstCar) = (null, false);
        IsNoAdsShownInThisRun = IsInterShownInThisRun = IsFacebookAskInThisRun = false;
    });

    /// <summary>Identifies this installation to developers; not a secret.</summary>
    public static string DeviceId => m_DeviceId.Value.Length > 0 ? m_DeviceId.Value : m_DeviceId.Value = Guid.NewGuid().ToString("N");

    /// <summary>The game version that last saved on this device, or the running one on a new device.</summary>
    public static int GameVersionOld => m_GameVersionOld ??= m_GameVersion.Value;

    public static bool IsGameFirstRun => m_IsGameFirstRun.Value;

    /// <summary>Volume of the effects, 0 to 1.</summary>
    public static float SoundFX { get => PlayerSettings.Effects.Value; set => PlayerSettings.Effects.Value = value; }

    /// <summary>Volume of the music, 0 to 1.</summary>
    public static float Music { get => PlayerSettings.Music.Value; set => PlayerSettings.Music.Value = value; }

    public static bool MirrorsActive { get => PlayerSettings.Mirrors.Value; set => PlayerSettings.Mirrors.Value = value; }

    public static bool AutomaticTransmisson
    {
        get => PlayerSettings.AutoTransmission.Value;
        set => PlayerSettings.AutoTransmission.Value = value;
    }

    public static List<string> OwnedCars
    {
        get
        {
            // Every player has the first car, whatever was stored.
            if (!m_HasFirstCar && !m_OwnedCars.Value.Contains(FirstCar)) m_OwnedCars.Value.Add(FirstCar);
            m_HasFirstCar = true;
            return m_OwnedCars.Value;
        }
        set => (m_OwnedCars.Value, m_HasFirstCar) = (value, true);
    }

    /// <summary>The coins of a player who is not logged in.</summary>
    public static int Money { get => m_Money.Value; set => m_Money.Value = value; }

    /// <summary>The experience of a player who is not logged in.</summary>
    public static int Xp { get => m_Xp.Value; set => m_Xp.Value = value; }

    /// <summary>The index of the next challenge of a player who is not logged in.</summary>
    public static int ChallengeLevel { get => m_ChallengeLevel.Value; set => m_ChallengeLevel.Value = value; }

    public static List<string> OwnedUpgrades { get => m_OwnedUpgrades.Value; set => m_OwnedUpgrades.Value = value; }

    /// <summary>The upgrade levels of the player's cars, by car.</summary>
    public static Dictionary<string, int[]> CarUpgrades { get => m_CarUpgrades.Value; set => m_CarUpgrades.Value = value; }

    public static string CurrentCar { get => m_CurrentCar.Value; set => m_CurrentCar.Value = value; }

    /// <summary>The text on the number plate; also the player's name until they choose one.</summary>
    public static string LicensePlate { get => m_LicensePlate.Value; set => m_LicensePlate.Value = value; }

    public static bool GameRated { get => m_GameRated.Value; set => m_GameRated.Value = value; }

    public static bool ShowFPS { get => m_ShowFPS.Value; set => m_ShowFPS.Value = value; }

    public static bool ConsentAccepted { get => m_ConsentAccepted.Value; set => m_ConsentAccepted.Value = value; }

    public static bool ItemsGranted { get => m_ItemsGranted.Value; set => m_ItemsGranted.Value = value; }

    public static int GameRateCanceledCount
    {
        get => m_GameRateCanceledCount.Value;
        set => m_GameRateCanceledCount.Value = value;
    }

    public static bool NewUserCoinsAnalyticsSent
    {
        get => m_NewUserCoinsAnalyticsSent.Value;
        set => m_NewUserCoinsAnalyticsSent.Value = value;
    }

    /// <summary>The graphics quality of races.</summary>
    public static Quality Quality { get => m_Quality.Value; set => m_Quality.Value = value; }

    public static List<string> DownloadedCars { get => m_DownloadedCars.Value; set => m_DownloadedCars.Value = value; }

    public static List<string> DownloadedMaps { get => m_DownloadedMaps.Value; set => m_DownloadedMaps.Value = value; }

    public static List<string> DownloadedAssets { get => m_DownloadedAssets.Value; set => m_DownloadedAssets.Value = value; }

    /// <summary>Packs whose download the player has stopped.</summary>
    public static List<string> StoppedAssets { get => m_StoppedAssets.Value; set => m_StoppedAssets.Value = value; }

    public static GaragePositionsModel GaragePositions { get => m_GaragePositions.Value; set => m_GaragePositions.Value = value; }

    public static RoomSelectionModel RoomSelections { get => m_RoomSelections.Value; set => m_RoomSelections.Value = value; }

    /// <summary>The preferences as the services have them.</summary>
    internal static UserPreferences UserPreferences { get => m_UserPreferences.Value; set => m_UserPreferences.Value = value; }

    internal static List<UnsentChoice> UnsentChoices => m_UnsentChoices.Value;

    internal static List<UnsentVideo> UnsentVideos => m_UnsentVideos.Value;

    /// <summary>Writes all of the values above.</summary>
    public static void Save()
    {
        _ = (GameVersionOld, OwnedCars);
        foreach (var setting in IBufferedSetting.All) setting.Save();
        Preferences.Flush();
    }

    /// <summary>
    /// Removes a deleted account from the device: for an account on a server only its keys and its garage, otherwise everything, since the
    /// other values belong to the game at home.
    /// </summary>
    public static void ForgetAccount()
    {
        if (Network.Server == null)
        {
            DeleteAll();
            return;
        }

        Secrets.Delete(CustomAuthIdKey);
        Diamonds = 0;
        foreach (var setting in IBufferedSetting.All) setting.ForgetAccount();
        ForgetSignIn();
    }

    /// <summary>Deletes everything that is stored about the player.</summary>
    public static void DeleteAll()
    {
        // These are still needed in this run, so read them before they are deleted.
        _ = (GameVersionOld, OwnedCars);
        Preferences.DeleteAll();
        Secrets.Delete(CustomAuthIdKey);
        AppleIdentityToken = FacebookAccessToken = "";
        foreach (var setting in IBufferedSetting.All) setting.Forget();
    }

    public static void AddCar(string car)
    {
        if (!OwnedCars.Contains(car)) OwnedCars.Add(car);
    }

    public static void SetCarColor(string carName, string color) => m_CarColors.Value[carName] = color;

    public static void SetCarSkin(string carName, string skin) => m_CarSkins.Value[carName] = skin;

    public static bool GetCarColor(string carName, [NotNullWhen(true)] out string? color) =>
        m_CarColors.Value.TryGetValue(carName, out color);

    public static bool GetCarSkin(string carName, [NotNullWhen(true)] out string? skin) =>
        m_CarSkins.Value.TryGetValue(carName, out skin);

    public static SpeedUnit GetDefaultSpeedUnit() =>
        m_MileCountries.Contains(CountryManager.PlayerCode) ? SpeedUnit.Mph : SpeedUnit.Km;
}
