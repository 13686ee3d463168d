using Duneshift.Game.Backend;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>The offers that are the same for all players.</summary>
public sealed class FixedBundleOffersModel
{
    public event Action? OffersChanged;

    public List<BundleOffer> Offers { get; } = [];

    internal void Parse(FixedBundleOffersDto dto)
    {
        Offers.Clear();
        Offers.AddRange(dto.Offers.Select(offer => new BundleOffer(TitleDailyReward.Of(offer.Reward), offer.TokenId, offer.Discount)));
        OffersChanged?.Invoke();
    }

    /// <summary>Buys an offer and has its contents granted.</summary>
    public void Buy(string offerTokenId, Action onSuccessfulPurchase) =>
        OnlineServicePF.IAPPurchaseModel.BuyIAPItem(offerTokenId, () => Redeem(onSuccessfulPurchase));

    /// <summary>Has the contents of a bought offer granted.</summary>
    public void Redeem(Action onSuccess) => OnlineServicePF.RedeemFixedBundleOffer(onSuccess);

    /// <summary>A lasting offer.</summary>
    public sealed class BundleOffer(TitleDailyReward reward, string tokenId, int discount)
    {
        private readonly TitleDailyReward m_Reward = reward;

        /// <summary>A copy, so that the offer itself can't be changed.</summary>
        public TitleDailyReward Reward => Utility.DeepCloneWithJson(m_Reward);

        public string TokenId { get; } = tokenId;

        public int Discount { get; } = discount;

        public string GetLocalizedPriceString() => PracticeShop.Instance.Find(TokenId)?.LocalizedPriceString ?? "";
    }
}
