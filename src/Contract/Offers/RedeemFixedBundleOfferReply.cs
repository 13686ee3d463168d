namespace Duneshift.Contract;

internal sealed record RedeemFixedBundleOfferReply : Balances
{
    /// <summary>The products that had paid for them.</summary>
    public List<string> Redeemed { get; init; } = [];

    public RewardClaimResult RewardClaimResult { get; init; } = null!;
}
