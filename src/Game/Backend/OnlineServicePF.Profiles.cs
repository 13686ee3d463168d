using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>What the services tell about other players.</summary>
public static partial class OnlineServicePF
{
    /// <summary>What came last; a screen that opens with it needs not ask again.</summary>
    public static Profile? LastProfileQuery { get; private set; }

    public static void GetProfileCustom(string playFabId, bool withGold, bool withGarageWorth, Action<Profile>? profileCallback) =>
        Ask(withGold ? "getProfileWithGold" : "getProfile", new { playerId = playFabId, storeId = GetStoreId(), withGarageWorth }, reply =>
        {
            LastProfileQuery = ReadProfile(reply);
            profileCallback?.Invoke(LastProfileQuery);
        });

    /// <summary>The callback stays out when the player wears no picture.</summary>
    public static void GetPlayerAvatarURL(string playerId, Action<string>? callbackAvatarURL) =>
        Ask("getPlayerAvatar", new { playerId }, reply =>
        {
            if (reply["AvatarUrl"].AsText() is { Length: > 0 } url) callbackAvatarURL?.Invoke(url);
        });

    public static bool TryGetPurchasableAvatarIdFromAvatarUrl(string url, out int avatarId) =>
        AvatarManager.TryReadUrl(url, out avatarId);

    /// <summary>What a player has reached in races against others.</summary>
    /// <param name="playerId">Anybody's.</param>
    /// <param name="callbackRaceCountWinCountWinStreakPosXp">Their id, races, wins, wins in a row, position on the endless
    /// board, experience.</param>
    public static void QueryStatisticsForPlayer(string playerId, Action<string, int, int, int, int,
        int>? callbackRaceCountWinCountWinStreakPosXp) =>
        Ask("getLeaderboardAroundPlayer", new { Statistic = "score", Count = 1, playerId }, reply =>
        {
            if (reply["Leaderboard"] is not JsonArray { Count: > 0 } rows || rows[0] is not JsonObject entry) return;
            var row = Leaderboard.ParseLeaderboardItem(entry);
            callbackRaceCountWinCountWinStreakPosXp?.Invoke(
                row.ID, row.MultiplayerRaceCount, row.MultiplayerWinCount, row.MultiplayerWinStreak, row.Position, row.Xp);
        });

    private static Profile ReadProfile(JsonObject reply)
    {
        var profile = new Profile
        {
            id = reply["PlayerId"].AsText() ?? "",
            displayName = reply["DisplayName"].AsText() ?? "",
            avatarUrl = reply["AvatarUrl"].AsText() ?? "",
            lastLogin = DateTime.TryParse(reply["LastLogin"].AsText(), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var login)
                ? login
                : null,
            gold = reply["Gold"].AsInt() ?? 0,
            lastVehicle = reply["LastUsedVehicle"].AsInt() ?? 0,
            achievements = reply["Achievements"].AsRecord<List<ProfileAchievementViewModel>>() ?? [],
            keyTrophies = reply["KeyTrophies"].AsRecord<Dictionary<int, int>>() ?? [],
            garageWorth = reply["GarageWorth"].AsInt() ?? 0,
            ownedVehicles = [.. (reply["Vehicles"] as JsonArray ?? []).Select(car => car.AsText() ?? "")],
            equippedExpressions = reply["EquippedExpressions"].AsRecord<EquippedExpressions>() ?? new EquippedExpressions(),
        };
        ParseFillMatches(reply["Matches"], profile.matchResultInfos);
        foreach (var item in (reply["Statistics"] as JsonArray ?? []).OfType<JsonObject>())
        {
            if (item.AsRecord<StatisticItem>() is not { Name: { Length: > 0 } name } statistic) continue;
            if (!profile.statistics.TryGetValue(name, out var known) || known.Version < statistic.Version)
                profile.statistics[name] = statistic;
        }

        return profile;
    }
}
