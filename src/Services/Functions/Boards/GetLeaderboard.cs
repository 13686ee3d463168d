using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>A page of a board.</summary>
internal sealed class GetLeaderboard : ServiceFunction<GetLeaderboardRequest, GetLeaderboardReply>
{
    public override GetLeaderboardReply Answer(Call call, GetLeaderboardRequest wish)
    {
        var board = new Board(call, wish.Statistic ?? "");
        return new GetLeaderboardReply(board.Rows(wish.Start, wish.Count), board.NextReset);
    }
}
