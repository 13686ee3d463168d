namespace Duneshift.Contract;

/// <summary>Buys a car.</summary>
/// <param name="ItemId">Its name.</param>
/// <param name="StoreId">The store with the price that the player saw.</param>
/// <param name="VirtualCurrency">The currency of the payment.</param>
/// <param name="Price">The price that the player saw.</param>
/// <param name="PaymentType">How it is paid.</param>
[CamelCase]
internal sealed record BuyItemRequest(
    string? ItemId, string? StoreId, string? VirtualCurrency, int Price, [property: AsNumber<PaymentType>] PaymentType PaymentType) : IRequest<BuyItemReply>;
