namespace Duneshift.Contract;

/// <param name="TicketId">Null if there are no rooms for players to meet.</param>
internal sealed record CreateMatchmakingTicketReply(string? TicketId);
