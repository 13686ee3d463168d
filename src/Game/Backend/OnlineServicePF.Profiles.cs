using System.Text.Json.Nodes;

namespace Duneshift.Game.Backend;

/// <summary>What the services tell about other players.</summary>
public static partial class OnlineServicePF
{
    public static void GetProfileCustom(string playFabId, Action<Profile>? profileCallback) =>
        Ask("getProfile", new { playerId = playFabId }, reply => profileCallback?.Invoke(ReadProfile(reply)));

    private static Profile ReadProfile(JsonObject reply)
    {
        var profile = new Profile
        {
            id = reply["PlayerId"].AsText() ?? "",
            displayName = reply["DisplayName"].AsText() ?? "",
            avatarUrl = reply["AvatarUrl"].AsText() ?? "",
            equippedExpressions = reply["EquippedExpressions"].AsRecord<EquippedExpressions>() ?? new EquippedExpressions(),
        };
        foreach (var item in (reply["Statistics"] as JsonArray ?? []).OfType<JsonObject>())
            if (item.AsRecord<StatisticItem>() is { Name: { Length: > 0 } name } statistic) profile.statistics.TryAdd(name, statistic);
        return profile;
    }
}
