namespace Duneshift.Contract;

internal sealed record RefuseChallengeReply(bool Told);
