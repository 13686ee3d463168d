namespace Duneshift.Contract;

/// <summary>Buys room for five more cars.</summary>
internal sealed record BuyNewGarageRequest : IRequest<BuyNewGarageReply>;
