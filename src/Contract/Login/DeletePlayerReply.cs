namespace Duneshift.Contract;

internal sealed record DeletePlayerReply(bool Deleted);
