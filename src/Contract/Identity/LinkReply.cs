namespace Duneshift.Contract;

internal sealed record LinkReply(bool Linked);
