namespace Duneshift.Contract;

/// <summary>Buys a horn, an avatar, a pack or a piece of gear.</summary>
/// <param name="Id">Its number within the category.</param>
internal sealed record BuyExpressionRequest(
    int Id, string? Category, [property: AsNumber<PaymentType>] PaymentType PaymentType) : IRequest<BuyExpressionReply>;
