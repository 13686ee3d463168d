namespace Duneshift.Contract;

internal sealed record BeginDuelReply(long DuelId);
