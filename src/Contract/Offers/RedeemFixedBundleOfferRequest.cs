namespace Duneshift.Contract;

/// <summary>Opens everything that was paid for among the lasting offers.</summary>
internal sealed record RedeemFixedBundleOfferRequest : IRequest<RedeemFixedBundleOfferReply>;
