namespace Duneshift.Contract;

/// <summary>Asks for a room's prize: the first time for trophies, later for wins.</summary>
/// <param name="Prize">How many of the room's were claimed before, as the player sees it.</param>
internal sealed record ClaimBetRoomRequest(int RoomId, int? Prize) : IRequest<ClaimBetRoomResponse>;
