namespace Duneshift.Contract;

/// <summary>Buys a car.</summary>
/// <param name="ItemId">Its name.</param>
/// <param name="StoreId">Where the player saw it.</param>
/// <param name="VirtualCurrency">With what it is paid.</param>
/// <param name="Price">As the player saw it.</param>
/// <param name="PaymentType">How it is paid.</param>
[CamelCase]
internal sealed record BuyItemRequest(
    string? ItemId, string? StoreId, string? VirtualCurrency, int Price, [property: AsNumber<PaymentType>] PaymentType PaymentType) : IRequest<BuyItemReply>;
