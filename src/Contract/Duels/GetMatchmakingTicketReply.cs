namespace Duneshift.Contract;

/// <param name="MatchId">The id of the match, the same for both players; null while there is no opponent.</param>
internal sealed record GetMatchmakingTicketReply(string? MatchId);
