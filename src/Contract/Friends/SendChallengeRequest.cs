namespace Duneshift.Contract;

/// <summary>Invites a friend to the race room that the player opens.</summary>
[CamelCase]
internal sealed record SendChallengeRequest(string Destination, string GameId, string? Region, string? Cluster, int Version) : IRequest<SendChallengeReply>;
