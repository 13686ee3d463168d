namespace Duneshift.Contract;

/// <summary>Opens a bundle that was paid for.</summary>
internal sealed record RedeemBundleRequest(string? Id) : IRequest<RedeemBundleReply>;
