namespace Duneshift.Contract;

internal sealed record CancelMatchmakingTicketsReply(bool Cancelled);
