namespace Duneshift.Contract;

/// <param name="NextReset">When the board begins anew; missing for one that never does.</param>
internal sealed record GetLeaderboardReply(List<BoardRow> Leaderboard, DateTime? NextReset);
