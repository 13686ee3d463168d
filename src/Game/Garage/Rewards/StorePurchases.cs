using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>Shows purchases that have arrived from the practice shop, and requests pending ones.</summary>
internal sealed class StorePurchases(IngarageUI ui)
{
    public void Start()
    {
        // It goes on listening during races, after which the player is told.
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        IAPManager.Instance.IAPCompleted += OnIAPCompleted;
        IAPManager.Instance.TransactionsRestored += OnTransactionsRestored;
        PracticeShop.Instance.MoneyRevealed += OnMoneyRevealed;
        PracticeShop.Instance.Changed += TellLateRefusal;
        TellLateRefusal();
        OnlineServicePF.WelcomeDataReceived += Collect;
        if (OnlineServicePF.IsWelcomeDataReceived) Collect();
    }

    public void Stop()
    {
        IAPManager.Instance.TransactionsRestored -= OnTransactionsRestored;
        PracticeShop.Instance.MoneyRevealed -= OnMoneyRevealed;
        PracticeShop.Instance.Changed -= TellLateRefusal;
        OnlineServicePF.WelcomeDataReceived -= Collect;
    }

    /// <summary>Collects purchases that may have been paid in an earlier run.</summary>
    private static void Collect()
    {
        PracticeShop.Instance.Refresh();
        PracticeShop.Instance.CollectPurchases();
    }

    private static void OnIAPCompleted((IAPProduct Product, string Token) product, Product bought)
    {
        // Its own window has already shown it, unless the player has closed it, and perhaps opened that of other goods.
        if (PracticeShop.Instance.Window?.Sells(bought) == true) return;
        var (title, text) = product.Product == IAPProduct.NoAds ? ("ID_Chat_Chat009", "ID_EnjoyWithoutAds") : ("ID_Success", "ID_SuccessfulPurchase");
        IngarageUI.Announce(Localization.Localize(title), Localization.Localize(text));
    }

    /// <summary>The answer may also have come during a race.</summary>
    private void TellLateRefusal()
    {
        if (PracticeShop.Instance.LateRefusal is not { } reason) return;
        PracticeShop.Instance.LateRefusal = null;
        IngarageUI.Announce(Localization.Localize("ID_NotBought"), Localization.Localize(CheckoutPanel.Explain(reason)));
    }

    private void OnMoneyRevealed(int coins, int diamonds)
    {
        ui.Animate(AnimationCurrencyType.Cash, ui.CanvasPosition, coins);
        ui.Animate(AnimationCurrencyType.Diamond, ui.CanvasPosition, diamonds);
    }

    private void OnTransactionsRestored(int count)
    {
        var answer = IAPManager.TellRestored(count);
        // Goods that were found are announced when they arrive.
        if (count > 0) ui.Tell(answer);
        else ui.ShowMessage(Localization.Localize("ID_RestorePurchases"), Localization.Localize(answer));
    }
}
