namespace Duneshift.Contract;

internal sealed record GetFriendLeaderboardReply(List<BoardRow> Leaderboard);
