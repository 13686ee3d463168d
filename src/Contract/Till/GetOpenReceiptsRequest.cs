namespace Duneshift.Contract;

/// <summary>Asks for the receipts of all that the player has paid for and not got.</summary>
/// <param name="Restore">Also for those of what lasts for ever.</param>
internal sealed record GetOpenReceiptsRequest(bool Restore) : IRequest<GetOpenReceiptsReply>;
