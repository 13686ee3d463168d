using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// Works like the shop of a device, in a window in front of everything else, but with play money that the services manage. No
/// real money is involved, and the window says so.
/// </summary>
public sealed class PracticeShop
{
    /// <summary>The drawing order: in front of all menus, behind videos.</summary>
    private const int Front = 900;

    private static readonly OnePerRun<PracticeShop> m_Instance = new(() => new PracticeShop());

    private readonly List<Purchase> m_Purchases = [];
    private Dictionary<string, long> m_Prices = [];
    private Canvas? m_Canvas;
    private (int Coins, int Diamonds) m_MoneyAtOpening;

    private PracticeShop() { }

    /// <summary>Raised when prices, the player's play money or pending purchases have changed.</summary>
    public event Action? Changed;

    /// <summary>Raised when the window has closed, with the coins and diamonds that have arrived behind it.</summary>
    public event Action<int, int>? MoneyRevealed;

    public static PracticeShop Instance => m_Instance.Value;

    /// <summary>Whether the prices are known. Before that nothing can be bought.</summary>
    public bool IsInitialized => m_Prices.Count > 0;

    /// <summary>The player's play money in dollars.</summary>
    public decimal PlayMoney { get; private set; }

    /// <summary>Whether the player can't save any more of it.</summary>
    public bool IsPlayMoneyFull { get; private set; }

    /// <summary>The window in which the player pays, while it is open.</summary>
    public CheckoutPanel? Window
    {
        get => field.Exists() ? field : null;
        private set;
    }

    /// <summary>
    /// Why a purchase was refused after its window had closed with the promise that it would arrive; null once the player is told.
    /// </summary>
    public PurchaseFailureReason? LateRefusal { get; set; }

    /// <summary>The balances for all counters. Money that arrives behind the window is left out until it can be seen to arrive.</summary>
    public (int Coins, int Diamonds) SeenMoney
    {
        get
        {
            var (coins, diamonds) = (Inventory.Instance.Coins, Inventory.Instance.Diamonds);
            return Window == null ? (coins, diamonds) : (Math.Min(coins, m_MoneyAtOpening.Coins), Math.Min(diamonds, m_MoneyAtOpening.Diamonds));
        }
    }

    /// <summary>Requests prices and play money.</summary>
    public void Refresh() => OnlineServicePF.GetStoreProducts((prices, playMoney, isFull) =>
    {
        (m_Prices, PlayMoney, IsPlayMoneyFull) = (prices, playMoney / 100m, isFull);
        Changed?.Invoke();
    });

    /// <summary>The product with its price, or null if it isn't on sale.</summary>
    public Product? Find(string productId) => m_Prices.TryGetValue(productId, out var cents) ? new Product(productId, cents / 100m) : null;

    /// <summary>How much play money the player has, and whether more comes.</summary>
    public string TellPlayMoney() =>
        Localization.Localize(IsPlayMoneyFull ? "ID_PlayMoneyFull" : "ID_PlayMoneyLeft").Fill(Product.Write(PlayMoney));

    /// <summary>The text for a button that buys the product.</summary>
    public string PriceOf(string productId) =>
        IsOnItsWay(productId) ? Localization.Localize("ID_OnItsWay") : Find(productId)?.LocalizedPriceString ?? "--";

    /// <summary>Whether it can be bought now. False while an earlier purchase of the same product is still on its way.</summary>
    public bool MayBuy(string productId) => IsInitialized && !IsOnItsWay(productId);

    /// <summary>Whether the player has enough play money for it.</summary>
    public bool CanPay(string productId) => Find(productId) is { } product && product.LocalizedPrice <= PlayMoney;

    /// <summary>Opens the window in which the player pays. <see cref="IAPManager"/> reports the result.</summary>
    /// <param name="productId">The shop's id of the product.</param>
    /// <param name="offer">The specific offer, if the product stands for changing ones.</param>
    internal void InitiatePurchase(string productId, BundleOfferView? offer = null)
    {
        if (Window != null || !MayBuy(productId) || Find(productId) is not { } product) return;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendIAPTapped(productId);
        m_MoneyAtOpening = SeenMoney;
        var purchase = new Purchase(product, offer?.Id);
        purchase.Changed += () => Follow(purchase);
        Window = new CheckoutPanel(purchase, Goods.Of(productId, offer));
        if (!m_Canvas.Exists()) Scene.Kept.Add((m_Canvas = new Canvas { Order = Front }).Object);
        m_Canvas.Add(Window);
        Window.UpdatePanel(true);
    }

    /// <summary>Closes the window, and shows the money that has arrived behind it.</summary>
    internal void CloseWindow()
    {
        var (coins, diamonds) = SeenMoney;
        Window!.Destroy();
        MoneyRevealed?.Invoke(Inventory.Instance.Coins - coins, Inventory.Instance.Diamonds - diamonds);
        OnlineServicePF.TriggerBalanceChanged();
    }

    /// <summary>Delivers purchases that were paid but never arrived, because the game ended or the connection broke.</summary>
    public void CollectPurchases() => Collect(restore: false, null);

    /// <summary>Like <see cref="CollectPurchases"/>, but also restores purchases that last for ever.</summary>
    /// <param name="restored">Called with the number of new purchases; negative if the search failed.</param>
    public void RestoreTransactions(Action<int> restored) => Collect(restore: true, restored);

    private void Collect(bool restore, Action<int>? restored) => OnlineServicePF.GetOpenReceipts(restore, receipts =>
    {
        restored?.Invoke(receipts.Count(receipt => !IAPManager.Instance.IsSettled(receipt)));
        foreach (var receipt in receipts)
            if (PaidBy(receipt) is { } productId) IAPManager.Instance.OnIAPCompleted((Find(productId) ?? new Product(productId, 0)) with { Receipt = receipt });
    }, () => restored?.Invoke(-1));

    private bool IsOnItsWay(string productId) => m_Purchases.Exists(purchase => purchase.Product.Id == productId && purchase.IsOnItsWay);

    private void Follow(Purchase purchase)
    {
        m_Purchases.Remove(purchase);
        if (purchase.IsOnItsWay) m_Purchases.Add(purchase);
        // The player may be looking at other goods by then, whose window says nothing about it.
        if (purchase.Step == PurchaseStep.Failed && Window?.Sells(purchase) != true) LateRefusal = purchase.Reason;
        Changed?.Invoke();
    }

    private static string? PaidBy(string receipt) =>
        LenientJson.Parse(receipt)?["Payload"].AsText() is { } payload
            ? LenientJson.Parse(LenientJson.Parse(payload)?["json"].AsText())?["Product"].AsText()
            : null;
}
