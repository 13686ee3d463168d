namespace Duneshift.Contract;

/// <summary>Asks for a pass into the rooms of two.</summary>
internal sealed record GetRealtimeTokenRequest : IRequest<RealtimePass>;
