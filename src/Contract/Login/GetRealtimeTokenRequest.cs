namespace Duneshift.Contract;

/// <summary>Requests a token for the duel rooms.</summary>
/// <param name="RoomVersion">The game's <see cref="RoomVersion.Current"/>; earlier games don't say it.</param>
internal sealed record GetRealtimeTokenRequest(int RoomVersion) : IRequest<RealtimePass>;
