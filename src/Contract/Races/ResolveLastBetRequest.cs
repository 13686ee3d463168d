namespace Duneshift.Contract;

/// <summary>Settles the stake of a race that the player has left.</summary>
/// <param name="IsBeforeStart">Whether it was before the start by the player's own countdown; then no stake is lost.</param>
internal sealed record ResolveLastBetRequest(bool IsBeforeStart = false) : IRequest<ResolveLastBetResponse>;
