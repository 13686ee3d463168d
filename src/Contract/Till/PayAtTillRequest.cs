namespace Duneshift.Contract;

/// <summary>Pays for a product of the practice shop.</summary>
/// <param name="OfferId">The specific offer, if the product stands for changing ones.</param>
internal sealed record PayAtTillRequest(string? ProductId, string? OfferId) : IRequest<PayAtTillReply>;
