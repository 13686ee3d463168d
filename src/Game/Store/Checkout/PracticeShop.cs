using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// Sells as a device's own shop would, in a window before everything else, but takes play money that the services keep. No
/// real money moves, and the window says so.
/// </summary>
public sealed class PracticeShop
{
    /// <summary>Before the menus of every scene, behind videos.</summary>
    private const int Front = 900;

    private static readonly OnePerRun<PracticeShop> m_Instance = new(() => new PracticeShop());

    private readonly List<Purchase> m_Purchases = [];
    private Dictionary<string, long> m_Prices = [];
    private Canvas? m_Canvas;

    private PracticeShop() { }

    /// <summary>Prices, the player's play money, or what is on its way have changed.</summary>
    public event Action? Changed;

    public static PracticeShop Instance => m_Instance.Value;

    /// <summary>Before that nothing has a price, and nothing is sold.</summary>
    public bool IsInitialized => m_Prices.Count > 0;

    /// <summary>In dollars.</summary>
    public decimal PlayMoney { get; private set; }

    /// <summary>The window in which the player pays, while it is open.</summary>
    public CheckoutPanel? Window
    {
        get => field.Exists() ? field : null;
        private set;
    }

    /// <summary>Asks for prices and play money.</summary>
    public void Refresh() => OnlineServicePF.GetStoreProducts((prices, playMoney) =>
    {
        (m_Prices, PlayMoney) = (prices, playMoney / 100m);
        Changed?.Invoke();
    });

    /// <summary>The product with its price, or nothing when it is not on sale.</summary>
    public Product? Find(string productId) => m_Prices.TryGetValue(productId, out var cents) ? new Product(productId, cents / 100m) : null;

    /// <summary>What stands on a button that buys it.</summary>
    public string PriceOf(string productId) =>
        IsOnItsWay(productId) ? Localization.Localize("ID_OnItsWay") : Find(productId)?.LocalizedPriceString ?? "--";

    /// <summary>Whether it can be bought now. False while an earlier purchase of the same product is still on its way.</summary>
    public bool MayBuy(string productId) => IsInitialized && !IsOnItsWay(productId);

    /// <summary>Asks the player to pay. What becomes of it, <see cref="IAPManager"/> tells.</summary>
    /// <param name="productId">What is to be paid for.</param>
    /// <param name="offer">Which offer that is, where the product stands for changing ones.</param>
    internal void InitiatePurchase(string productId, BundleOfferView? offer = null)
    {
        if (Window != null || !MayBuy(productId) || Find(productId) is not { } product) return;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendIAPTapped(productId);
        var purchase = new Purchase(product, offer?.Id);
        purchase.Changed += () => Follow(purchase);
        Window = new CheckoutPanel(purchase, Goods.Of(productId, offer));
        if (!m_Canvas.Exists()) Scene.Kept.Add((m_Canvas = new Canvas { Order = Front }).Object);
        m_Canvas.Add(Window);
        Window.UpdatePanel(true);
    }

    /// <summary>Brings what was paid for and never arrived, because the game ended or the connection broke.</summary>
    public void CollectPurchases() => Collect(restore: false, null);

    /// <summary>Like <see cref="CollectPurchases"/>, but also restores purchases that last for ever.</summary>
    /// <param name="restored">Told how much there was that the player hasn't heard of; below 0 when nobody can tell.</param>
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
        Changed?.Invoke();
    }

    private static string? PaidBy(string receipt) =>
        LenientJson.Parse(receipt)?["Payload"].AsText() is { } payload
            ? LenientJson.Parse(LenientJson.Parse(payload)?["json"].AsText())?["Product"].AsText()
            : null;
}
