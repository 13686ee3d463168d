namespace Duneshift.Contract;

/// <summary>The player looks for nobody any more.</summary>
internal sealed record CancelMatchmakingTicketsRequest : IRequest<CancelMatchmakingTicketsReply>;
