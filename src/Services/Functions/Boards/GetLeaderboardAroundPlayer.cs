using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>The rows above and below the player's own, which is always among them.</summary>
internal sealed class GetLeaderboardAroundPlayer : ServiceFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var board = new Board(call, wish.Statistic ?? "");
        var start = Math.Max(0, board.PositionOf(call.Player) - wish.Count / 2);
        return new { Leaderboard = board.Rows(start, wish.Count) };
    }

    private sealed record Values(string? Statistic, int Count);
}
