namespace Duneshift.Contract;

/// <summary>Claims a room's prize: the first one for trophies, the later ones for wins.</summary>
/// <param name="Prize">How many of the room's prizes the player had claimed before.</param>
internal sealed record ClaimBetRoomRequest(int RoomId, int? Prize) : IRequest<ClaimBetRoomResponse>;
