using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>
/// One purchase at the practice shop. After the player has confirmed it, the request is repeated until the services answer. Its
/// id stays the same, so that it is only paid and delivered once.
/// </summary>
public sealed class Purchase(Product product, string? offerId)
{
    private readonly string m_PaymentId = Guid.NewGuid().ToString();
    private readonly string m_Player = OnlineServicePF.PlayFabId;
    private string? m_Receipt;

    public event Action? Changed;

    public Product Product { get; } = product;

    public PurchaseStep Step
    {
        get;
        private set
        {
            field = value;
            Changed?.Invoke();
        }
    }

    /// <summary>Whether the present player has confirmed it and it hasn't arrived yet.</summary>
    public bool IsOnItsWay => Step == PurchaseStep.OnItsWay && m_Player == OnlineServicePF.PlayFabId;

    /// <summary>Why it failed.</summary>
    public PurchaseFailureReason Reason { get; private set; }

    public void Pay()
    {
        if (Step != PurchaseStep.Offered) return;
        Step = PurchaseStep.OnItsWay;
        IAPManager.Instance.IAPCompleted += OnIAPCompleted;
        GoOn();
    }

    /// <summary>Cancels the purchase, unless it was already confirmed.</summary>
    public void Cancel()
    {
        if (Step == PurchaseStep.Offered) Fail(PurchaseFailureReason.UserCancelled);
    }

    internal bool HasPaidFor(Product bought) => bought.Receipt.Contains(m_PaymentId, StringComparison.Ordinal);

    /// <summary>Takes the next step, and checks again after a while.</summary>
    private void GoOn()
    {
        if (Step != PurchaseStep.OnItsWay) return;
        // The player has opened another account, which must not pay.
        if (!IsOnItsWay) OnlineServicePF.WaitForValue(() => IsOnItsWay, GoOn);
        else if (m_Receipt != null)
        {
            IAPManager.Instance.OnIAPCompleted(Product with { Receipt = m_Receipt });
            Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, GoOn);
        }
        else OnlineServicePF.PayAtTill(Product.Id, offerId, m_PaymentId, OnPaid, OnRefused);
    }

    private void OnPaid(string? receipt, int seconds)
    {
        m_Receipt = receipt;
        PracticeShop.Instance.Refresh();
        if (receipt != null) GoOn();
        else Timers.AfterReal(Math.Max(1, seconds), GoOn);
    }

    private void OnRefused(BackendError error)
    {
        if (error.MayBeSentAgain) Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, GoOn);
        else Fail(error.Is(RefusalReason.InsufficientFunds) ? PurchaseFailureReason.PaymentDeclined : PurchaseFailureReason.ProductUnavailable);
    }

    private void OnIAPCompleted((IAPProduct Product, string Token) product, Product bought)
    {
        // The garage may already have collected the receipt of this payment.
        if (!HasPaidFor(bought)) return;
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        Step = PurchaseStep.Bought;
    }

    private void Fail(PurchaseFailureReason reason)
    {
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        Reason = reason;
        Step = PurchaseStep.Failed;
        IAPManager.Instance.OnIAPFailed(Product, reason);
    }
}
