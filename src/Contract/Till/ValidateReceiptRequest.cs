namespace Duneshift.Contract;

/// <summary>Redeems a receipt for its goods.</summary>
/// <param name="PurchasePrice">The price in hundredths.</param>
internal sealed record ValidateReceiptRequest(string? ReceiptJson, string? Signature, string? CurrencyCode, int PurchasePrice)
    : IRequest<ValidateReceiptReply>;
