using System.Text.Json.Nodes;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>Takes over what only the services write about the player.</summary>
public static partial class OnlineServicePF
{
    private const string ColorPrefix = "COLOR_";

    private static void HandleUserReadOnlyDataResponse(JsonObject? userReadOnlyData)
    {
        if (userReadOnlyData == null) return;
        m_UserDailyRewards = Value("DAILYREWARD2").AsRecord<UserDailyReward>()
            ?? new UserDailyReward { claimedIndex = -1, specialRewardDayTracker = -1 };
        m_UserLandingDailyReward = Value("LANDING_DAILYREWARD").AsRecord<UserLandingDailyRewardModel>() ?? m_UserLandingDailyReward;
        if (LenientJson.Parse(Value("DAILYREWARD").AsText()) is JsonObject claimed)
            m_DailyReward.SetFromBackend(claimed["claimedIndex"].AsInt() ?? 0, claimed["claimedTime"].AsInt() ?? 0);
        CountryCode = Value("COUNTRY").AsText() ?? CountryCode;
        ReadMatches(LenientJson.Parse(Value("MATCHES").AsText()));
        foreach (var (key, record) in userReadOnlyData)
        {
            if (key.StartsWith(ColorPrefix, StringComparison.Ordinal)) ReadOldColor(key[ColorPrefix.Length..], record?["Value"].AsText());
        }

        Registry.Save();
        ReadOnlyDataUpdated?.Invoke();

        JsonNode? Value(string key) => (userReadOnlyData[key] as JsonObject)?["Value"];
    }

    /// <summary>The statistics know the last matches too, and newer.</summary>
    private static void ReadMatches(JsonNode? matches)
    {
        if (LastMatchesBits != 0) return;
        var list = new List<MatchResultInfo>();
        ParseFillMatches(matches, list);
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].matchResult == MatchResult.Win) LastMatchesBits |= 1 << (i % 32);
        }
    }

    private static void ReadOldColor(string car, string? color)
    {
        if (car.Length == 0 || color == null) return;
        m_ColorsOldSystem[car] = color;
        if (!m_ColorsNewSystem.ContainsKey(car)) Registry.SetCarColor(car, color);
    }
}
