namespace Duneshift.Contract;

/// <summary>Stores the order of the player's cars for all their devices.</summary>
internal sealed record UpdateGaragePositionsRequest(GarageLayout GaragePositions) : IRequest<UpdateGaragePositionsReply>;
