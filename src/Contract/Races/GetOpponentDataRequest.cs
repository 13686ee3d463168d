namespace Duneshift.Contract;

/// <summary>Asks for a bot that suits the player.</summary>
/// <param name="ForceB">Insists on one; else the services may prefer a person.</param>
/// <param name="Friend">Whom it should be, among the services' own players.</param>
internal sealed record GetOpponentDataRequest(string? MyVehicle, bool Bet, int RoomId, bool ForceB, string? Friend) : IRequest<GetOpponentDataReply>;
