namespace Duneshift.Contract;

/// <summary>Asks whether there is an opponent.</summary>
internal sealed record GetMatchmakingTicketRequest(string TicketId) : IRequest<GetMatchmakingTicketReply>;
