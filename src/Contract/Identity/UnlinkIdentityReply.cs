namespace Duneshift.Contract;

internal sealed record UnlinkIdentityReply(bool Unlinked);
