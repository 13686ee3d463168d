using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// Knows the shop's catalogue, and turns what was paid for into goods: the services check each receipt, hand its goods over
/// and name them. Nothing is ever granted on the device.
/// </summary>
public sealed class IAPManager
{
    private static readonly OnePerRun<IAPManager> m_Instance = new(() => new IAPManager());

    /// <summary>Receipts whose goods were told already; a repeated answer tells them once more.</summary>
    private readonly HashSet<string> m_Settled = [];

    private IAPManager() => InitIapItems();

    /// <summary>Something that was paid for has arrived: the product by the game's name, its token for reports, and by the shop's.</summary>
    public event Action<(IAPProduct Product, string Token), Product>? IAPCompleted;

    public event Action<Product, PurchaseFailureReason>? IAPFailed;

    /// <summary>
    /// The shop has looked for earlier purchases and found so many that are news; their goods follow. Below 0 it couldn't look.
    /// </summary>
    public event Action<int>? TransactionsRestored;

    public static IAPManager Instance => m_Instance.Value;

    public List<IapItem> IapItems { get; } = [];

    /// <summary>The smallest pack that holds as much; a pack of coins, or one of diamonds where no coins are asked for.</summary>
    public IapItem? GetGreaterOrEqualIapItem(int goldAmount, int diamondAmount) => Find(
        IAPTypes.StandardOffer, item => goldAmount > 0 ? item.GoldAmount >= goldAmount : item.DiamondAmount >= diamondAmount);

    /// <summary>The smallest pack that holds more, or the largest one.</summary>
    public IapItem? GetGreaterIapItem(int goldAmount, int diamondAmount) =>
        Find(IAPTypes.StandardOffer, item => goldAmount > 0 ? item.GoldAmount > goldAmount : item.DiamondAmount > diamondAmount)
        ?? GetGreaterOrEqualIapItem(goldAmount, diamondAmount);

    /// <summary>The smallest better pack that holds more, or the largest one.</summary>
    public IapItem? GetSpecialIapItem(int goldAmount, int diamondAmount)
    {
        var type = goldAmount > 0 ? IAPTypes.UpgradeOfferCash : IAPTypes.UpgradeOfferDiamond;
        return Find(type, item => goldAmount > 0 ? item.GoldAmount > goldAmount : item.DiamondAmount > diamondAmount)
            ?? IapItems.FindLast(item => item.Type == type);
    }

    /// <summary>The first product of the catalogue among some ids.</summary>
    public (IAPProduct Product, string Token) GetIAPProduct(List<string> ids) =>
        IapItems.Find(item => ids.Contains(item.IapId)) is { } found ? (found.ProductId, found.AdjustToken) : (IAPProduct.None, "");

    /// <summary>Has everything handed over that the player has paid for and not got, and once more what lasts for ever.</summary>
    public void RestoreTransaction()
    {
        Log.Info("RestoreTransaction");
        PracticeShop.Instance.RestoreTransactions(OnTransactionsRestored);
    }

    /// <summary>Its goods were told already.</summary>
    public bool IsSettled(string receipt) => m_Settled.Contains(receipt);

    /// <summary>Something was paid for: has its goods handed over, and tells of them once.</summary>
    /// <param name="product">With its receipt.</param>
    public void OnIAPCompleted(Product product)
    {
        if (product.Id.Length == 0) return;
        var (coins, diamonds, hadNoAds) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds, OnlineServicePF.PurchasedNoAds);
        OnlineServicePF.ValidateGooglePlayPurchase(product, granted =>
        {
            if (granted.Count == 0 || !m_Settled.Add(product.Receipt)) return;
            var known = GetIAPProduct(granted);
            // What lasts for ever is restored again and again, and was paid once.
            if (known.Product != IAPProduct.NoAds || !hadNoAds) Analytics.Instance.SendIAPSpent(product, known.Token);
            IAPCompleted?.Invoke(known, product);
            Deliver(coins, diamonds);
        });
    }

    /// <summary>Tells of a purchase that there wasn't, for developers.</summary>
    internal void Simulate(IAPProduct product)
    {
        if (IapItems.Find(item => item.ProductId == product) is { } item)
            IAPCompleted?.Invoke((product, item.AdjustToken), new Product(item.IapId, 0));
    }

    public void OnIAPFailed(Product product, PurchaseFailureReason reason)
    {
        Log.Info($"OnIAPFailed -- Reason: {reason}");
        Analytics.Instance.SendIAPFailed(product.Id, $"{reason}");
        IAPFailed?.Invoke(product, reason);
    }

    /// <summary>Shows what has come, and opens the bundles among it, wherever the player is by now.</summary>
    /// <param name="coins">With the diamonds, what the player had before.</param>
    private static void Deliver(int coins, int diamonds) => OnlineServicePF.GetUserInventory(() =>
    {
        var (moreCoins, moreDiamonds) = (Math.Max(0, OnlineServicePF.Coins - coins), Math.Max(0, OnlineServicePF.Diamonds - diamonds));
        if (moreCoins + moreDiamonds > 0)
            Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.IAP, moreCoins, moreDiamonds, isFinalDif: false);
        OnlineServicePF.TriggerInventoryUpdated();
        OnlineServicePF.CheckAndRedeemUnredeemedBundleTokens();
    });

    private void OnTransactionsRestored(int count)
    {
        Log.Info($"Transactions restored: {count}");
        TransactionsRestored?.Invoke(count);
    }

    private void InitIapItems() => IapItems.AddRange(DataAssets.Load<IapLibrary>("IapLibrary")?.Products ?? []);

    private IapItem? Find(IAPTypes type, Predicate<IapItem> fits) => IapItems.Find(item => item.Type == type && fits(item));
}
