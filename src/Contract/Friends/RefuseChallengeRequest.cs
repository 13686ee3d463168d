namespace Duneshift.Contract;

/// <summary>Tells a friend who waits in a race room that the player doesn't come.</summary>
internal sealed record RefuseChallengeRequest(string Destination, string GameId) : IRequest<RefuseChallengeReply>;
