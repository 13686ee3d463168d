namespace Duneshift.Contract;

/// <param name="TicketId">Null if there is nobody to meet.</param>
/// <param name="RoomVersion">The server's <see cref="RoomVersion.Current"/>; earlier servers don't say it.</param>
internal sealed record CreateMatchmakingTicketReply(string? TicketId, int RoomVersion);
