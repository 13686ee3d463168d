namespace Duneshift.Contract;

/// <param name="TicketId">Missing where there are no rooms in which anybody could meet.</param>
internal sealed record CreateMatchmakingTicketReply(string? TicketId);
