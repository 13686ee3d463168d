namespace Duneshift.Contract;

/// <summary>Refuses the invitation of a friend who is waiting in a race room.</summary>
internal sealed record RefuseChallengeRequest(string Destination, string GameId) : IRequest<RefuseChallengeReply>;
