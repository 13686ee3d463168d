using Duneshift.Game.Backend;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Shows in the garage what was bought in the practice shop, and opens the bundles among it.</summary>
internal sealed class StorePurchases(IngarageUI ui)
{
    public void Start()
    {
        IAPManager.Instance.IAPCompleted += OnIAPCompleted;
        IAPManager.Instance.IAPFailed += OnIAPFailed;
        IAPManager.Instance.TransactionsRestored += OnTransactionsRestored;
        OnlineServicePF.WelcomeDataReceived += Collect;
        if (OnlineServicePF.IsWelcomeDataReceived) Collect();
    }

    public void Stop()
    {
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        IAPManager.Instance.IAPFailed -= OnIAPFailed;
        IAPManager.Instance.TransactionsRestored -= OnTransactionsRestored;
        OnlineServicePF.WelcomeDataReceived -= Collect;
    }

    /// <summary>What was paid for in an earlier run is still to come.</summary>
    private static void Collect()
    {
        PracticeShop.Instance.Refresh();
        PracticeShop.Instance.CollectPurchases();
    }

    private void OnIAPCompleted((IAPProduct Product, string Token) product, Product bought)
    {
        ui.CloseCurrencyOffers();
        Analytics.Instance.SendIAPSpent(bought, product.Token);
        // The shop's own window has told it already, unless the player didn't wait for it.
        if (PracticeShop.Instance.Window == null) Tell(product.Product);
        var (coins, diamonds) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds);
        OnlineServicePF.GetUserInventory(() =>
        {
            Report(OnlineServicePF.Coins - coins, OnlineServicePF.Diamonds - diamonds);
            OnlineServicePF.TriggerInventoryUpdated();
            OnlineServicePF.CheckAndRedeemUnredeemedBundleTokens();
        });
    }

    private void OnTransactionsRestored(int count)
    {
        if (count == 0) ui.ShowMessage(Localization.Localize("ID_RestorePurchases"), Localization.Localize("ID_NothingToRestore"));
    }

    private void Tell(IAPProduct product)
    {
        if (product == IAPProduct.NoAds) ui.ShowMessage(Localization.Localize("ID_Chat_Chat009"), Localization.Localize("ID_EnjoyWithoutAds"));
        else ui.ShowMessage(Localization.Localize("ID_Success"), Localization.Localize("ID_SuccessfulPurchase"));
    }

    private static void Report(int coins, int diamonds)
    {
        if (coins > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.IAP, coins, 0, isFinalDif: false);
        if (diamonds > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.IAP, 0, diamonds, isFinalDif: false);
    }

    private static void OnIAPFailed(Product product, PurchaseFailureReason reason) => Analytics.Instance.SendIAPFailed(product.Id, $"{reason}");
}
