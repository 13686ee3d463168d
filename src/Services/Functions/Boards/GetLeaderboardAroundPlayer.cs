using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>The rows above and below a player's own, which is always among them.</summary>
internal sealed class GetLeaderboardAroundPlayer : ServiceFunction<GetLeaderboardAroundPlayerRequest, GetLeaderboardReply>
{
    public override GetLeaderboardReply Answer(Call call, GetLeaderboardAroundPlayerRequest wish)
    {
        var board = new Board(call, wish.Statistic ?? "");
        return new GetLeaderboardReply(board.RowsAround(Accounts.Find(call, wish.PlayerId), wish.Count), board.NextReset);
    }
}
