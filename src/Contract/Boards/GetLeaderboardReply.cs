namespace Duneshift.Contract;

/// <param name="NextReset">When the board is reset; null if it never is.</param>
internal sealed record GetLeaderboardReply(List<BoardRow> Leaderboard, DateTime? NextReset);
