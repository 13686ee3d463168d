namespace Duneshift.Contract;

/// <summary>Keeps the order of the player's cars for all their devices.</summary>
internal sealed record UpdateGaragePositionsRequest(GarageLayout GaragePositions) : IRequest<UpdateGaragePositionsReply>;
