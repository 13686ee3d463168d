using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine;

namespace Duneshift.Game.Progression;

/// <summary>
/// Creates files for those who design missions and translate their texts, with an entry for every kind. They are written to the
/// desktop.
/// </summary>
public sealed partial class MissionManager
{
    private static readonly JsonSerializerOptions m_Readable = new() { WriteIndented = true };

    /// <summary>Example values for text properties in the records.</summary>
    private static readonly Dictionary<string, string> m_MockTexts = new()
    {
        ["CurrencyCode"] = Currency.Coins, ["RequiredMap"] = "Map1", ["RequiredGameMode"] = nameof(GameMode.Single),
    };

    /// <summary>Writes the titles of all kinds in the present language.</summary>
    public static void GenerateMissionLocalizedTitles() =>
        WriteToDesktop("QZ_Mission_Titles.txt", string.Join('\n', MissionKinds.All.Select(kind => MissionKinds.Create(kind).Title)));

    /// <summary>Writes the descriptions of all kinds, with 3 for every count.</summary>
    public static void GenerateAllMissionLocalizedDescriptions()
    {
        var properties = MissionKinds.All.SelectMany(ParametersOf).Select(parameter => parameter.Name).Distinct()
            .ToDictionary(name => name, string? (name) => m_MockTexts.GetValueOrDefault(name, "3"));
        WriteToDesktop("QZ_Mission_Descriptions.txt", string.Join('\n', MissionKinds.All.Select(kind =>
        {
            var level = MissionKinds.Create(kind);
            level.Init(properties, new Mission(new MissionDto { MissionGroup = MissionGroups.Dailies }, kind));
            return level.Description;
        })));
    }

    /// <summary>Example records for all kinds, with random goals.</summary>
    public static JsonArray GetMockMissionsJson() => new([.. MissionKinds.All.Select(kind =>
    {
        var level = new JsonObject { ["RewardType"] = Currency.Coins, ["RewardAmount"] = 100 };
        foreach (var parameter in ParametersOf(kind)) level[parameter.Name] = MockValue(parameter);
        return new JsonObject { ["Id"] = Chance.Range(9_999, 9_999_999), ["MissionType"] = kind.Name, ["Levels"] = new JsonArray(level) };
    })]);

    /// <summary>Writes example records in the format of the services' tables, and in that of a player's missions.</summary>
    public static void GenerateMissionTemplates()
    {
        var missions = GetMockMissionsJson();
        WriteToDesktop("QZ_Mission_Templates_For_Title_Data.txt", missions.ToJsonString(m_Readable));
        foreach (var mission in missions)
            (mission!["Level"], mission["Progress"], mission["MissionGroup"]) = (0, 0, MissionGroups.Dailies);
        WriteToDesktop("QZ_Mission_Templates_For_User_Missions.txt", missions.ToJsonString(m_Readable));
    }

    /// <summary>The values that a kind reads from its record: its own read-only properties.</summary>
    private static IEnumerable<PropertyInfo> ParametersOf(Type kind) =>
        kind.GetProperties().Where(property => !property.CanWrite && property.DeclaringType != typeof(MissionLevel)
            && property.Name is not (nameof(MissionLevel.Name) or nameof(MissionLevel.Title) or nameof(MissionLevel.Description)));

    private static JsonNode? MockValue(PropertyInfo parameter)
    {
        if (m_MockTexts.TryGetValue(parameter.Name, out var text)) return text;
        var type = Nullable.GetUnderlyingType(parameter.PropertyType) ?? parameter.PropertyType;
        if (type == typeof(int)) return Chance.Range(0, 100);
        if (type == typeof(float)) return Chance.Range(0, 100) / 100f;
        Log.Error("Unsupported type: " + type.Name);
        return null;
    }

    private static void WriteToDesktop(string file, string text) =>
        File.WriteAllText(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory), file), text);
}
