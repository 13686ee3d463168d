namespace Duneshift.Contract;

/// <summary>Shows a receipt as a device keeps it, for which its goods are handed over.</summary>
/// <param name="ReceiptData">With its signature.</param>
/// <param name="PurchasePrice">In hundredths.</param>
internal sealed record ValidateIosReceiptRequest(string? ReceiptData, string? CurrencyCode, int PurchasePrice) : IRequest<ValidateReceiptReply>;
