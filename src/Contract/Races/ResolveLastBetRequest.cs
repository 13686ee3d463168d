namespace Duneshift.Contract;

/// <summary>Settles the stake of a race that the player has left.</summary>
/// <param name="IsBeforeStart">By the player's own countdown: then nobody loses anything.</param>
internal sealed record ResolveLastBetRequest(bool IsBeforeStart = false) : IRequest<ResolveLastBetResponse>;
