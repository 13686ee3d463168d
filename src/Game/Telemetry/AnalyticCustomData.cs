using System.Text.Json.Serialization;

namespace Duneshift.Game.Telemetry;

/// <summary>Details that are sent as one text with the start and the result of every race.</summary>
internal sealed record AnalyticCustomData(
    [property: JsonPropertyName("rank")] int Rank,
    [property: JsonPropertyName("race_count")] int RaceCount,
    [property: JsonPropertyName("trophy")] int Trophy,
    [property: JsonPropertyName("rematch")] int Rematch,
    [property: JsonPropertyName("bot_setting_name")] string BotSettingName,
    [property: JsonPropertyName("room")] string Room,
    [property: JsonPropertyName("highest_room")] string HighestRoom);
