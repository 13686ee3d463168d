using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Online;

/// <summary>A player's data that the opponent sees before the race.</summary>
public sealed record PlayerCard
{
    private const int LongestAddress = 256;
    private const int LongestName = 64;
    private const int MostMaps = 32;

    public string AvatarURL { get; init; } = "";

    /// <summary>By the UN's numbers; -1 while unknown.</summary>
    public int Country { get; init; } = -1;

    /// <summary>Bit i is set when the last but i online race was won.</summary>
    public int LastMatches { get; init; }

    /// <summary>The number of online races; unknown from older games.</summary>
    public int Races { get; init; } = int.MaxValue;

    public int Level { get; init; } = 1;

    /// <summary>Time of day and season, in the code of <see cref="Race.GameManager.GetEnvironmentCode"/>.</summary>
    public int Environment { get; init; }

    /// <summary>The maps that the player can race on in the chosen room.</summary>
    public List<string> Maps { get; init; } = [];

    public MatchmakingCustomDataModel? CustomData { get; init; } = new();

    /// <summary>Reads what another player's game wrote. Values that are missing or make no sense stay unknown.</summary>
    public static PlayerCard Parse(string text)
    {
        var card = LenientJson.Parse(text) as JsonObject ?? [];
        var maps = (card["Maps"] as JsonArray ?? []).Take(MostMaps).Select(map => map.AsText() ?? "");
        var environment = card["Environment"].AsInt() ?? 0;
        Race.GameManager.GetEnvironmentFromCode(environment, out var season, out var dayStatus);
        return new PlayerCard
        {
            AvatarURL = card["Avatar"].AsText() is { Length: <= LongestAddress } avatar ? avatar : "",
            Country = card["Country"].AsInt() ?? -1,
            LastMatches = card["LastMatches"].AsInt() ?? -1,
            Races = card["Races"].AsInt() ?? int.MaxValue,
            Level = card["Level"].AsInt() is { } level and > 0 and <= Utility.MaxLevel ? level : -1,
            Environment = Enum.IsDefined(season) && Enum.IsDefined(dayStatus) ? environment : 0,
            Maps = [.. maps.Where(map => map.Length is > 0 and <= LongestName)],
            CustomData = MatchmakingCustomDataModel.Parse(card["CustomData"]),
        };
    }

    public string ToJson() =>
        JsonSerializer.Serialize(new { Avatar = AvatarURL, Country, LastMatches, Races, Level, Environment, Maps, CustomData }, PackJson.Options);
}
