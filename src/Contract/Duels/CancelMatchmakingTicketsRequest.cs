namespace Duneshift.Contract;

/// <summary>Ends the search for an opponent.</summary>
internal sealed record CancelMatchmakingTicketsRequest : IRequest<CancelMatchmakingTicketsReply>;
