/*
 * Starts a purchase in the practice shop and waits for IAPManager to announce how it ended. It
 * listens only while a purchase is pending; a failure ends the wait without calling back.
 */
using Duneshift.Engine;

namespace Duneshift.Game.Store;

/// <summary>Buys one product at a time, and calls back when it was delivered.</summary>
public sealed class IAPPurchaseModel
{
    /// <summary>
    /// Null means that no purchase is pending, which is what lets BuyIAPItem start one.
    /// </summary>
    private string? m_Expected;
    private Action? m_OnResponse;

    public void BuyIAPItem(string itemId, Action onPurchaseComplete)
    {
        if (m_Expected != null)
        {
            Log.Error("IAP Purchase already in progress");
            return;
        }

        (m_Expected, m_OnResponse) = (itemId, onPurchaseComplete);
        IAPManager.Instance.IAPCompleted += OnIAPCompleted;
        IAPManager.Instance.IAPFailed += OnIAPFailed;
        PracticeShop.Instance.InitiatePurchase(itemId);
    }

    private void OnIAPCompleted((IAPProduct Product, string Token) product, Product bought)
    {
        // IAPManager announces deliveries of all products, including restored ones.
        if (bought.Id != m_Expected) return;
        // Stop clears the callback, so it is copied first. Calling it last lets it start another
        // purchase.
        var then = m_OnResponse;
        Stop();
        then?.Invoke();
    }

    private void OnIAPFailed(Product product, PurchaseFailureReason reason)
    {
        if (product.Id == m_Expected) Stop();
    }

    private void Stop()
    {
        (m_Expected, m_OnResponse) = (null, null);
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        IAPManager.Instance.IAPFailed -= OnIAPFailed;
    }
}
