namespace Duneshift.Contract;

/// <summary>Requests the receipts of everything that the player has paid for but not received.</summary>
/// <param name="Restore">Whether to include those of permanent purchases.</param>
internal sealed record GetOpenReceiptsRequest(bool Restore) : IRequest<GetOpenReceiptsReply>;
