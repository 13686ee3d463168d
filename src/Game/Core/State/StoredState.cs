/*
 * Holds a run's values as plain properties between two steps: Load builds the object from the
 * preferences, and Save writes it back and flushes. A change to a property stays in memory until
 * Save is called. Both steps name the keys themselves, so a key or format changed in one must be
 * changed in the other. Numbers, flags, lists and maps go through EncoderDecoder, while the three
 * models are stored as JSON.
 */
using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Core.State;

/// <summary>The values that live in memory during a run and are written together.</summary>
internal sealed class StoredState
{
    /// <summary>
    /// Stays the version found at loading, or the running one if none was stored; Save writes the
    /// running version without changing this.
    /// </summary>
    public int LastGameVersion { get; private init; }

    /// <summary>
    /// True until a Save has stored false under its key, and then still true for the rest of that
    /// run.
    /// </summary>
    public bool IsGameFirstRun { get; private init; }

    public float SoundFX { get; set; }

    public float Music { get; set; }

    public Quality Quality { get; set; }

    public int Money { get; set; }

    public List<string> OwnedCars { get; set; } = [];

    public List<string> OwnedUpgrades { get; set; } = [];

    public List<string> DownloadedCars { get; set; } = [];

    public List<string> DownloadedMaps { get; set; } = [];

    public List<string> DownloadedAssets { get; set; } = [];

    /// <summary>
    /// Can't be replaced after loading, but entries can be added or changed and are written by
    /// Save.
    /// </summary>
    public Dictionary<string, string> CarColors { get; private init; } = [];

    public Dictionary<string, string> CarSkins { get; private init; } = [];

    public string CurrentCar { get; set; } = "";

    public string LicensePlate { get; set; } = "";

    public int GameRateCanceledCount { get; set; }

    public bool GameRated { get; set; }

    public bool MirrorsActive { get; set; }

    public bool AutomaticTransmission { get; set; }

    public bool ShowFPS { get; set; }

    public bool ConsentAccepted { get; set; }

    public bool ItemsGranted { get; set; }

    public bool NewUserCoinsAnalyticsSent { get; set; }

    public GaragePositionsModel GaragePositions { get; set; } = new();

    public RoomSelectionModel RoomSelections { get; set; } = new();

    public UserPreferences UserPreferences { get; set; } = new();

    /// <summary>
    /// Missing values get the defaults given here, such as 750 for the money and full volume. The
    /// result is a new object, so loading again doesn't alter one already in use.
    /// </summary>
    public static StoredState Load(int gameVersion) => new()
    {
        LastGameVersion = Number("1", gameVersion),
        IsGameFirstRun = Flag("2", true),
        SoundFX = EncoderDecoder.DecodeFloat(Text("3"), 1),
        Music = EncoderDecoder.DecodeFloat(Text("4"), 1),
        Money = Number("5", 750),
        OwnedCars = List("6"),
        OwnedUpgrades = List("7"),
        CurrentCar = EncoderDecoder.Decode(Text("8"), "Prius"),
        LicensePlate = Text("9_V2") is { Length: > 0 } plate ? plate : EncoderDecoder.Decode(Text("9"), "Player"),
        MirrorsActive = Flag("10"),
        GameRated = Flag("14"),
        AutomaticTransmission = Flag("15", true),
        CarColors = Map("16"),
        ShowFPS = Flag("17"),
        ConsentAccepted = Flag("18"),
        ItemsGranted = Flag("19"),
        GameRateCanceledCount = Number("20", 0),
        NewUserCoinsAnalyticsSent = Flag("21"),
        Quality = (Quality)Number("22", (int)Quality.Low),
        CarSkins = Map("23"),
        DownloadedCars = List("DownloadedCars"),
        DownloadedMaps = List("DownloadedMaps"),
        DownloadedAssets = List("DownloadedAssets"),
        GaragePositions = Record("GaragePositions", GaragePositionsModel.GetDefault),
        RoomSelections = Record("RoomSelections", () => new RoomSelectionModel()),
        UserPreferences = Record("UserPreferences", () => new UserPreferences()),
    };

    public void Save(int gameVersion)
    {
        // Writes the running version rather than LastGameVersion, so that the next run can tell
        // which version saved last.
        Store("1", gameVersion);
        Preferences.Set("3", EncoderDecoder.EncodeFloat(SoundFX));
        Preferences.Set("4", EncoderDecoder.EncodeFloat(Music));
        // Stored as the enum's number and cast back by Load, so renumbering the members of Quality
        // would change what stored values mean.
        Store("22", (int)Quality);
        Store("6", OwnedCars);
        Store("7", OwnedUpgrades);
        Store("DownloadedCars", DownloadedCars);
        Store("DownloadedMaps", DownloadedMaps);
        Store("DownloadedAssets", DownloadedAssets);
        Store("16", CarColors);
        Store("23", CarSkins);
        Preferences.Set("8", EncoderDecoder.Encode(CurrentCar));
        // Stored as it is, without EncoderDecoder. Load looks under the scrambled key 9 only if
        // this text is empty, so a plate saved here takes precedence.
        Preferences.Set("9_V2", LicensePlate);
        Store("5", Money);
        Store("20", GameRateCanceledCount);
        // Marks the next run as not the first, whatever IsGameFirstRun says in this one.
        Store("2", false);
        Store("14", GameRated);
        Store("10", MirrorsActive);
        Store("15", AutomaticTransmission);
        Store("17", ShowFPS);
        Store("18", ConsentAccepted);
        Store("19", ItemsGranted);
        Store("21", NewUserCoinsAnalyticsSent);
        // Needs the same JSON options as Record, which reads these three texts back.
        Preferences.Set("GaragePositions", JsonSerializer.Serialize(GaragePositions, PackJson.Options));
        Preferences.Set("RoomSelections", JsonSerializer.Serialize(RoomSelections, PackJson.Options));
        Preferences.Set("UserPreferences", JsonSerializer.Serialize(UserPreferences, PackJson.Options));
        // Comes last, so that one flush covers all the values set above.
        Preferences.Flush();
    }

    private static string Text(string key) => Preferences.GetText(key);

    private static int Number(string key, int otherwise) => EncoderDecoder.DecodeInt(Text(key), otherwise);

    /// <summary>
    /// Passes the default on as 1 or 0, and takes only 1 as true.
    /// </summary>
    private static bool Flag(string key, bool otherwise = false) => Number(key, otherwise ? 1 : 0) == 1;

    private static List<string> List(string key) => EncoderDecoder.DecodeListString(Text(key));

    /// <summary>
    /// Turns a list of name=value entries into a map: Prius=red gives red under Prius. Entries
    /// without both parts are skipped, and the last one wins if a name occurs twice.
    /// </summary>
    private static Dictionary<string, string> Map(string key)
    {
        var map = new Dictionary<string, string>();
        foreach (var entry in List(key))
            if (entry.Split('=', StringSplitOptions.RemoveEmptyEntries) is [var name, var value, ..]) map[name] = value;
        return map;
    }

    /// <summary>
    /// Falls back to a new default in three cases: no text, the JSON word null, or text that isn't
    /// valid JSON for T. Only the last is logged. The default then replaces the unreadable text at
    /// the next Save. Exceptions other than JsonException reach the caller of Load.
    /// </summary>
    private static T Record<T>(string key, Func<T> otherwise) where T : class
    {
        if (Text(key) is not { Length: > 0 } json) return otherwise();
        try
        {
            return JsonSerializer.Deserialize<T>(json, PackJson.Options) ?? otherwise();
        }
        catch (JsonException fault)
        {
            Log.Warning($"The stored {key} cannot be read and starts anew: {fault.Message}");
            return otherwise();
        }
    }

    private static void Store(string key, int value) => Preferences.Set(key, EncoderDecoder.EncodeInt(value));

    private static void Store(string key, bool value) => Store(key, value ? 1 : 0);

    private static void Store(string key, IEnumerable<string> list) =>
        Preferences.Set(key, EncoderDecoder.EncodeListString(list));

    /// <summary>
    /// Writes the entries in the form that Map splits at the equals sign, so neither a name nor a
    /// value may contain one.
    /// </summary>
    private static void Store(string key, Dictionary<string, string> map) =>
        Store(key, map.Select(entry => $"{entry.Key}={entry.Value}"));
}
