namespace Duneshift.Contract;

/// <summary>Redeems a receipt in a device's own format.</summary>
/// <param name="ReceiptData">With its signature.</param>
/// <param name="PurchasePrice">The price in hundredths.</param>
internal sealed record ValidateIosReceiptRequest(string? ReceiptData, string? CurrencyCode, int PurchasePrice) : IRequest<ValidateReceiptReply>;
