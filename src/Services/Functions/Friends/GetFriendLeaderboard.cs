using Duneshift.Services.Friends;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Friends;

/// <summary>The player and all friends, with the time at which each was seen last.</summary>
internal sealed class GetFriendLeaderboard : UntypedFunction
{
    public override object Answer(Call call)
    {
        Companions.CatchUp(call);
        return new
        {
            Leaderboard = FriendList.Of(call).Prepend(call.Player.Id).Select(id => RowOf(call, call.PlayerWith(id)))
                .OrderByDescending(row => row.Value),
        };
    }

    private static Row RowOf(Call call, Player player)
    {
        var profile = player.Profile();
        var statistics = Board.ShownOf(call, player.Id);
        statistics["bestScore"] = player.Statistics["score"];
        return new Row(player.Id, profile.DisplayName, player.Statistics["activity"], new { profile.AvatarUrl, Statistics = statistics });
    }

    private sealed record Row(string PlayerId, string DisplayName, long Value, object Profile);
}
