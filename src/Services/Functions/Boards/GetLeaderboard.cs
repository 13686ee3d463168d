using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>A page of a board.</summary>
internal sealed class GetLeaderboard : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var board = new Board(call, wish.Statistic ?? "");
        return new { Leaderboard = board.Rows(wish.Start, wish.Count), board.NextReset };
    }

    private sealed record Values(string? Statistic, int Start, int Count);
}
