namespace Duneshift.Contract;

/// <summary>Shows a receipt, for which its goods are handed over.</summary>
/// <param name="PurchasePrice">In hundredths.</param>
internal sealed record ValidateReceiptRequest(string? ReceiptJson, string? Signature, string? CurrencyCode, int PurchasePrice)
    : IRequest<ValidateReceiptReply>;
