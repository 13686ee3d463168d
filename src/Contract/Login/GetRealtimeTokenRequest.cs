namespace Duneshift.Contract;

/// <summary>Requests a token for the duel rooms.</summary>
internal sealed record GetRealtimeTokenRequest : IRequest<RealtimePass>;
