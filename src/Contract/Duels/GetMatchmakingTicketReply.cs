namespace Duneshift.Contract;

/// <param name="MatchId">Both get the same; missing while there is nobody.</param>
internal sealed record GetMatchmakingTicketReply(string? MatchId);
