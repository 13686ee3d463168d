namespace Duneshift.Contract;

/// <param name="TicketId">Null if there is nobody to meet.</param>
internal sealed record CreateMatchmakingTicketReply(string? TicketId);
