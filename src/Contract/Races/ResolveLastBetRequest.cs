namespace Duneshift.Contract;

/// <summary>Settles the stake of a race that the player has left.</summary>
internal sealed record ResolveLastBetRequest : IRequest<ResolveLastBetResponse>;
