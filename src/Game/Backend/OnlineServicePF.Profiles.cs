using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>What the services tell about other players.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The last answer, so that a screen which shows the same player needn't ask again.</summary>
    public static Profile? LastProfileQuery { get; private set; }

    /// <param name="callIfGone">Called if the player no longer exists.</param>
    public static void GetProfileCustom(
        string playFabId, bool withGold, bool withGarageWorth, Action<Profile>? profileCallback, Action? callIfGone = null)
    {
        if (!IsLoggedIn()) return;
        if (withGold) BackendClient.Send(new GetProfileWithGoldRequest(playFabId, GetStoreId(), withGarageWorth), Take, Fail);
        else BackendClient.Send(new GetProfileRequest(playFabId, GetStoreId(), withGarageWorth), Take, Fail);

        void Fail(BackendError error)
        {
            OnPlayFabError(error);
            if (error.Is(RefusalReason.UnknownPlayer)) callIfGone?.Invoke();
        }

        void Take(GetProfileReply reply)
        {
            LastProfileQuery = ReadProfile(reply);
            profileCallback?.Invoke(LastProfileQuery);
        }
    }

    /// <summary>The callback isn't called if the player has no picture.</summary>
    public static void GetPlayerAvatarURL(string playerId, Action<string>? callbackAvatarURL) => Ask(new GetPlayerAvatarRequest(playerId), reply =>
    {
        if (reply.AvatarUrl is { Length: > 0 } url) callbackAvatarURL?.Invoke(url);
    });

    public static bool TryGetPurchasableAvatarIdFromAvatarUrl(string url, out int avatarId) =>
        AvatarManager.TryReadUrl(url, out avatarId);

    /// <summary>Requests a player's statistics in online races.</summary>
    /// <param name="playerId">The id of any player.</param>
    /// <param name="callbackRaceCountWinCountWinStreakPosXp">Their id, races, wins, wins in a row, position on the endless
    /// board (-1 before they have a score there), experience.</param>
    public static void QueryStatisticsForPlayer(string playerId, Action<string, int, int, int, int,
        int>? callbackRaceCountWinCountWinStreakPosXp) =>
        Ask(new GetLeaderboardAroundPlayerRequest(PublicStatistic.Score, 1, playerId), reply =>
        {
            if (reply.Leaderboard.Count == 0) return;
            var row = Leaderboard.ParseLeaderboardItem(reply.Leaderboard[0]);
            callbackRaceCountWinCountWinStreakPosXp?.Invoke(
                row.ID, row.MultiplayerRaceCount, row.MultiplayerWinCount, row.MultiplayerWinStreak, row.Score > 0 ? row.Position : -1, row.Xp);
        });

    private static Profile ReadProfile(GetProfileReply reply)
    {
        var profile = new Profile
        {
            id = reply.PlayerId,
            displayName = reply.DisplayName,
            avatarUrl = reply.AvatarUrl ?? "",
            lastLogin = reply.LastLogin,
            gold = reply.Gold ?? 0,
            lastVehicle = reply.LastUsedVehicle,
            achievements = reply.Achievements.ConvertAll(mission => new ProfileAchievementViewModel(mission.MissionType, mission.IconId, mission.Level)),
            keyTrophies = reply.KeyTrophies,
            garageWorth = reply.GarageWorth ?? 0,
            ownedVehicles = reply.Vehicles,
            equippedExpressions = reply.EquippedExpressions,
            statistics = reply.Statistics.ToDictionary(row => row.Name, row => new StatisticItem { Name = row.Name, Value = row.Value }),
        };
        ParseFillMatches(reply.Matches, profile.matchResultInfos);
        return profile;
    }
}
