using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>The rows above and below a player's own, which is always among them.</summary>
internal sealed class GetLeaderboardAroundPlayer : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var board = new Board(call, wish.Statistic ?? "");
        return new { Leaderboard = board.RowsAround(Accounts.Find(call, wish.PlayerId), wish.Count) };
    }

    /// <param name="PlayerId">Who asks, unless it is another.</param>
    private sealed record Values(string? Statistic, int Count, string? PlayerId);
}
