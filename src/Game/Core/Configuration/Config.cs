/*
 * Answers the game's questions about values that can be tuned remotely. Numbers and switches share
 * m_Numbers under their remote keys, and most of their getters supply a default when a key is
 * missing; structured settings have a field each. ReadConfigValues fills both from the document
 * that RemoteConfiguration has loaded. The getters look at the stored values when they are called,
 * so a caller that wants changed values must ask again, for instance when OnRemoteConfigInited is
 * raised.
 */
namespace Duneshift.Game.Core.Configuration;

/// <summary>
/// The values that the publisher can change remotely, with one getter each. A missing or invalid value keeps the last valid one,
/// or the default.
/// </summary>
public sealed partial class Config
{
    /// <summary>
    /// A text that StringIsValid treats like an empty one. It must be a constant because it is the
    /// default of that method's parameter.
    /// </summary>
    private const string Invalid = "_Invalid_";

    /// <summary>
    /// Ten waits, 48 seconds in all. GetMatchMakingSeconds hands out a copy, so a caller that
    /// changes its list doesn't alter these defaults.
    /// </summary>
    private static readonly int[] m_DefaultMatchMakingSeconds = [2, 2, 3, 3, 4, 4, 6, 6, 9, 9];

    private static readonly OnePerRun<Config> m_Instance = new(() => new Config());

    /// <summary>
    /// Holds only numbers that passed the limits in ReadConfigValues, whole ones and fractions
    /// alike. A double represents each int exactly, so the cast in Number loses nothing.
    /// </summary>
    private readonly Dictionary<string, double> m_Numbers = [];
    /// <summary>
    /// Null until a list was read, and also after one that can't be parsed; GetMatchMakingSeconds
    /// then answers with the defaults.
    /// </summary>
    private List<int>? m_MatchMakingSeconds;
    private string? m_StoreId;
    /// <summary>
    /// This record and the next two have no default, so their getters return null until the
    /// document supplies them.
    /// </summary>
    private MapData? m_MapData;
    private GameModeData? m_GameModeData;
    private ClaimXData? m_ClaimXData;
    private BetTakebackData? m_BetTakebackData = new();
    /// <summary>
    /// From here on the fields are never null: they start with the defaults of their classes, and
    /// ReadConfigValues keeps the current object when it gets no usable record.
    /// </summary>
    private BotSettings m_BotSettings = new();
    private TrafficDensitySettings m_TrafficDensitySettings = new();
    private CarResistance m_CarResistance = new();
    private CamShakeSettings m_CamShakeSettings = new();
    private EndlessTrafficSettings m_EndlessTrafficSettings = new();
    private NitroSettings m_NitroSettings = new();
    private SuperCarSettings m_SuperCarSettings = new();
    private DrivingSettings m_DrivingSettings = new();

    private Config()
    {
        // The event covers documents that load later, the check below one that is already loaded.
        // A reading that happens here raises OnRemoteConfigInited before anyone can have
        // subscribed to it, so code that subscribes later should also look at RemoteConfigInited.
        RemoteConfiguration.Loaded += ReadConfigValues;
        if (RemoteConfiguration.IsLoaded) ReadConfigValues();
    }

    /// <summary>Raised after each reading, successful or not.</summary>
    public event Action? OnRemoteConfigInited;

    public static Config Instance => m_Instance.Value;

    /// <summary>True after a document was read completely.</summary>
    public bool RemoteConfigInited { get; private set; }

    /// <summary>Makes sure that the instance exists.</summary>
    public void Init() { }

    /// <summary>The group of players to which the publisher assigned this one, or an empty text.</summary>
    public string GetTag() => RemoteConfiguration.Tag == "NOT_TAGGED" ? "" : RemoteConfiguration.Tag;

    /// <summary>Sent to the services with the request for the player's data.</summary>
    public Dictionary<string, object?> GetPlayFabConfigValues() => new() { ["storeId"] = m_StoreId };

    /// <summary>
    /// This getter and the next five have no default: null means that no valid number has arrived,
    /// and the caller must decide what to do then.
    /// </summary>
    public int? GetIntersititialIntervalSeconds() => Number("interstitialInterval");

    public int? GetMinFuelOfferAmount() => Number("minFuelOfferAmount");

    public int? GetMaxFuelOfferAmount() => Number("maxFuelOfferAmount");

    public int? GetEndlessMinCrashInfo() => Number("endlessMinCrashInfo");

    public int? GetRaceFinishedAdDelay() => Number("RaceFinishedAdDelay");

    public int? GetBotFallbackSeconds() => Number("BotFallbackSeconds");

    /// <summary>
    /// The default stands in only for a missing number. A remote 0 is valid and is returned as 0,
    /// not as 30.
    /// </summary>
    public int GetCrashSpeedDiffKmh() => Number("CrashSpeedDiffKmh") ?? 30;

    public int GetCrashImpulseX() => Number("CrashImpulseX") ?? 5000;

    public int GetCrashImpulseZ() => Number("CrashImpulseZ") ?? 7000;

    public int GetCrashImpulseXMulti() => Number("CrashImpulseXMulti") ?? 5000;

    public int GetCrashImpulseZMulti() => Number("CrashImpulseZMulti") ?? 7000;

    public int GetFarClip() => Number("AndroidFarClip") ?? 180;

    public bool GetiOSAdsDisabled() => Flag("iOSAdsDisabled", false);

    public bool GetAndroidAdsDisabled() => Flag("AndroidAdsDisabled", false);

    public bool GetBetSystemActive() => Flag("BetSystemActive", true);

    public bool GetGhostingActive() => Flag("AndroidGhostingActive", true);

    public bool GetSoftTutorialActive() => Flag("SoftTutorialActive", true);

    public int GetSoftTutorialGameMode() => Number("SoftTutorialGameMode") ?? 1;

    /// <summary>Seconds to wait between the attempts to find an opponent.</summary>
    public List<int> GetMatchMakingSeconds() => m_MatchMakingSeconds ?? [.. m_DefaultMatchMakingSeconds];

    public bool GetConnectionCheckActive() => Flag("ConnectionCheckActive", true);

    public bool GetTutorialActive() => Flag("TutorialActive", true);

    public bool GetCamNoiseActive() => Flag("CamNoiseActive", true);

    /// <summary>
    /// Fractions bypass Number, which would cut 1.2 down to 1.
    /// </summary>
    public float GetMinGhostDistance() => (float)m_Numbers.GetValueOrDefault("MinGhostDistance", 1.2);

    public float GetMaxGhostDistance() => (float)m_Numbers.GetValueOrDefault("MaxGhostDistance", 30);

    public float GetMatchLoadDelaySeconds() => (float)m_Numbers.GetValueOrDefault("MatchLoadDelaySeconds", 3);

    public bool GetFacebookLoginActive() => true;

    public bool GetMultiplayerFirst() => Flag("MultiplayerFirst", false);

    /// <summary>Fog is shown if the camera's view distance is below this, in metres.</summary>
    public int GetAndroidFogActiveFarClip() => Number("AndroidFogActiveFarClip") ?? 250;

    public MapData? GetMapData() => m_MapData;

    public GameModeData? GetGameModeData() => m_GameModeData;

    public ClaimXData? GetClaimXData() => m_ClaimXData;

    /// <summary>
    /// The field becomes null if the remote record is the JSON text "null". Each call then creates
    /// a new object with the defaults, so changes to it aren't kept.
    /// </summary>
    public BetTakebackData GetBetTakebackData() => m_BetTakebackData ?? new BetTakebackData();

    /// <summary>
    /// Returns the stored object itself. A later reading puts a new object into the field instead
    /// of changing this one, so a caller that holds on to it keeps the old values. The same goes
    /// for the settings below.
    /// </summary>
    public BotSettings GetBotRemoteParams() => m_BotSettings;

    public TrafficDensitySettings GetTrafficDensitySettings() => m_TrafficDensitySettings;

    public CarResistance GetCarResistance() => m_CarResistance;

    public CamShakeSettings GetCamShakeSettings() => m_CamShakeSettings;

    public EndlessTrafficSettings GetEndlessTrafficSettings() => m_EndlessTrafficSettings;

    public NitroSettings GetNitroSettings() => m_NitroSettings;

    public SuperCarSettings GetSuperCarSettings() => m_SuperCarSettings;

    public DrivingSettings GetDrivingSettings() => m_DrivingSettings;

    public string? GetStoreId() => m_StoreId;

    /// <summary>
    /// Null tells the getters that the key has no stored number, which keeps that case apart from a
    /// stored 0.
    /// </summary>
    private int? Number(string key) => m_Numbers.TryGetValue(key, out var number) ? (int)number : null;

    /// <summary>
    /// Any number except 0 means true. A switch that is on by default, such as BetSystemActive, is
    /// thus turned off only by a remote 0; a missing key leaves it on.
    /// </summary>
    private bool Flag(string key, bool otherwise) => Number(key) is { } number ? number != 0 : otherwise;
}
