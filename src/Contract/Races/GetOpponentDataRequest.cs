namespace Duneshift.Contract;

/// <summary>Asks for a bot that suits the player.</summary>
/// <param name="ForceB">Whether it must be a bot; otherwise the services may prefer a real opponent.</param>
/// <param name="Friend">The id of the services' own player that it should be.</param>
internal sealed record GetOpponentDataRequest(string? MyVehicle, bool Bet, int RoomId, bool ForceB, string? Friend) : IRequest<GetOpponentDataReply>;
