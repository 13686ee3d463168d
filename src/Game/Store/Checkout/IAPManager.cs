using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// Holds the shop's catalogue, and has purchases delivered: the services check each receipt, grant its goods and report them.
/// Nothing is ever granted on the device.
/// </summary>
public sealed class IAPManager
{
    private static readonly OnePerRun<IAPManager> m_Instance = new(() => new IAPManager());

    /// <summary>Receipts whose goods were already announced, since an answer may be repeated.</summary>
    private readonly HashSet<string> m_Settled = [];

    private IAPManager() => InitIapItems();

    /// <summary>
    /// Raised when purchased goods have arrived, with the product, its token for reports, and the shop's product.
    /// </summary>
    public event Action<(IAPProduct Product, string Token), Product>? IAPCompleted;

    public event Action<Product, PurchaseFailureReason>? IAPFailed;

    /// <summary>
    /// Raised after a search for earlier purchases, with the number of new ones, whose goods follow. Negative if the search
    /// failed.
    /// </summary>
    public event Action<int>? TransactionsRestored;

    public static IAPManager Instance => m_Instance.Value;

    public List<IapItem> IapItems { get; } = [];

    /// <summary>The smallest pack with at least that amount of coins or, if no coins are requested, of diamonds.</summary>
    public IapItem? GetGreaterOrEqualIapItem(int goldAmount, int diamondAmount) => Find(
        IAPTypes.StandardOffer, item => goldAmount > 0 ? item.GoldAmount >= goldAmount : item.DiamondAmount >= diamondAmount);

    /// <summary>The smallest pack that holds more than the amount, or the largest one.</summary>
    public IapItem? GetGreaterIapItem(int goldAmount, int diamondAmount) =>
        Find(IAPTypes.StandardOffer, item => goldAmount > 0 ? item.GoldAmount > goldAmount : item.DiamondAmount > diamondAmount)
        ?? GetGreaterOrEqualIapItem(goldAmount, diamondAmount);

    /// <summary>The smallest upgraded pack that holds more than the amount, or the largest one.</summary>
    public IapItem? GetSpecialIapItem(int goldAmount, int diamondAmount)
    {
        var type = goldAmount > 0 ? IAPTypes.UpgradeOfferCash : IAPTypes.UpgradeOfferDiamond;
        return Find(type, item => goldAmount > 0 ? item.GoldAmount > goldAmount : item.DiamondAmount > diamondAmount)
            ?? IapItems.FindLast(item => item.Type == type);
    }

    /// <summary>The first product of the catalogue whose id is in the list.</summary>
    public (IAPProduct Product, string Token) GetIAPProduct(List<string> ids) =>
        IapItems.Find(item => ids.Contains(item.IapId)) is { } found ? (found.ProductId, found.AdjustToken) : (IAPProduct.None, "");

    /// <summary>Delivers everything that the player has paid for but not received, and permanent purchases again.</summary>
    public void RestoreTransaction()
    {
        Log.Info("RestoreTransaction");
        PracticeShop.Instance.RestoreTransactions(OnTransactionsRestored);
    }

    /// <summary>The key of the text that tells what a search for earlier purchases has found.</summary>
    /// <param name="count">As <see cref="TransactionsRestored"/> tells it.</param>
    public static string TellRestored(int count) => count switch { > 0 => "ID_OnItsWay", 0 => "ID_NothingToRestore", _ => BackendClient.Hindrance };

    /// <summary>Whether the receipt's goods were already announced.</summary>
    public bool IsSettled(string receipt) => m_Settled.Contains(receipt);

    /// <summary>Has the goods of a paid product granted, and announces them once.</summary>
    /// <param name="product">The product with its receipt.</param>
    public void OnIAPCompleted(Product product)
    {
        if (product.Id.Length == 0) return;
        var (coins, diamonds, hadNoAds) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds, OnlineServicePF.PurchasedNoAds);
        OnlineServicePF.ValidateGooglePlayPurchase(product, granted =>
        {
            if (granted.Count == 0 || !m_Settled.Add(product.Receipt)) return;
            var known = GetIAPProduct(granted);
            // Permanent purchases can be restored repeatedly, but were only paid once.
            if (known.Product != IAPProduct.NoAds || !hadNoAds) Analytics.Instance.SendIAPSpent(product, known.Token);
            IAPCompleted?.Invoke(known, product);
            Deliver(coins, diamonds);
        });
    }

    /// <summary>For developers: announces a purchase that didn't happen.</summary>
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

    /// <summary>Shows the received coins and diamonds, and opens received bundles, whichever screen is open.</summary>
    /// <param name="coins">The player's coins before the purchase; likewise the diamonds.</param>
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
