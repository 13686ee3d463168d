using System.Text.Json.Nodes;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>Reads the player's data that only the services write.</summary>
public static partial class OnlineServicePF
{
    private const string ColorPrefix = "COLOR_";

    private static void HandleUserReadOnlyDataResponse(Dictionary<string, PlayerRecord>? userReadOnlyData)
    {
        if (userReadOnlyData == null) return;
        m_UserDailyRewards = Value("DAILYREWARD2").AsRecord<UserDailyReward>()
            ?? new UserDailyReward { claimedIndex = -1, specialRewardDayTracker = -1 };
        m_UserLandingDailyReward = Value("LANDING_DAILYREWARD").AsRecord<UserLandingDailyRewardModel>() ?? m_UserLandingDailyReward;
        if (LenientJson.Parse(Value("DAILYREWARD").AsText()) is JsonObject claimed)
            m_DailyReward.SetFromBackend(claimed["claimedIndex"].AsInt() ?? 0, claimed["claimedTime"].AsInt() ?? 0);
        CountryCode = Value("COUNTRY").AsText() ?? CountryCode;
        if (userReadOnlyData.GetValueOrDefault("MATCHES") is { } matches) ReadMatches(ContractJson.Read<List<MatchRow>>(matches.Value));
        foreach (var (key, record) in userReadOnlyData)
        {
            if (key.StartsWith(ColorPrefix, StringComparison.Ordinal)) ReadOldColor(key[ColorPrefix.Length..], record.Value);
        }

        Registry.Save();
        ReadOnlyDataUpdated?.Invoke();

        JsonNode? Value(string key) => userReadOnlyData.GetValueOrDefault(key)?.Value;
    }

    /// <summary>Reads the last matches, unless the statistics have newer ones.</summary>
    private static void ReadMatches(List<MatchRow> matches)
    {
        if (LastMatchesBits != 0) return;
        for (var i = 0; i < matches.Count; i++)
        {
            if (matches[i].Win > 0) LastMatchesBits |= 1 << (i % 32);
        }
    }

    private static void ReadOldColor(string car, string? color)
    {
        if (car.Length == 0 || color == null) return;
        m_ColorsOldSystem[car] = color;
        if (!m_ColorsNewSystem.ContainsKey(car)) Registry.SetCarColor(car, color);
    }
}
