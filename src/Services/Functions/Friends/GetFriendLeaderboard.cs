/*
 * Makes one row for the caller and one for each friend, and sorts them by their activity, the
 * highest value first. Companions catch up before anything is read, so the rows show the state
 * after that.
 */
using Duneshift.Services.Friends;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Friends;

/// <summary>The player and all friends, with the time at which each was seen last.</summary>
internal sealed class GetFriendLeaderboard : ServiceFunction<GetFriendLeaderboardRequest, GetFriendLeaderboardReply>
{
    public override GetFriendLeaderboardReply Answer(Call call, GetFriendLeaderboardRequest wish)
    {
        Companions.CatchUp(call);
        // The query is lazy: RowOf runs only when the sort below collects the rows.
        var rows = FriendList.Of(call).Prepend(call.Player.Id).Select(id => RowOf(call, call.PlayerWith(id)));
        return new GetFriendLeaderboardReply([.. rows.OrderByDescending(row => row.Value)]);
    }

    private static BoardRow RowOf(Call call, Player player)
    {
        var profile = player.Profile();
        var statistics = Board.ShownOf(call, player.Id);
        // The best score comes from the count kept under Score, and replaces whatever ShownOf has
        // put under this key.
        statistics[PublicStatistic.BestScore] = player.Statistics.Count(PublicStatistic.Score);
        return new BoardRow
        {
            PlayerId = player.Id, DisplayName = profile.DisplayName, Value = player.Statistics.Count(Statistics.Activity),
            Profile = new BoardProfile(profile.AvatarUrl, statistics),
        };
    }
}
