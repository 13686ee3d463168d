namespace Duneshift.Contract;

internal sealed record BeginRewardedAdReply(bool Begun);
