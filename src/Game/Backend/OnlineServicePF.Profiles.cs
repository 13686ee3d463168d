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
            if (item.AsRecord<StatisticItem>() is { Name: { Length: > 0 } name } statistic) profile.statistics.TryAdd(name, statistic);
        return profile;
    }
}
