using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>
/// The practice shop's window. It shows the goods, their price and the remaining play money, asks for confirmation, and shows the
/// result. If the shop is slow, the player can close it; the goods arrive anyway.
/// </summary>
public sealed class CheckoutPanel : StorePopup
{
    private const float PatienceSeconds = 1;

    private readonly Purchase m_Purchase;
    private readonly ProcessedTitleDailyReward m_Goods;
    private readonly Element m_Offer;
    private readonly Element m_Result;
    private readonly CheckoutSign m_Sign;
    private readonly Label m_Title;
    private readonly Label m_Text;
    private readonly Label m_Price;
    private readonly Label m_PlayMoney;

    internal CheckoutPanel(Purchase purchase, ProcessedTitleDailyReward goods)
        : base(new CheckoutPlate { Size = new Vector2(760, 560) }.Localized("ID_PracticeShop", GuiLocalize.CaseType.AllUpper))
    {
        (m_Purchase, m_Goods) = (purchase, goods);
        Fill(
            m_Offer = new Element
            {
                Anchor = Anchor.Fill,
                Children =
                [
                    new GoodsCard(goods) { Dock = Anchor.TopLeft, Position = new Vector2(40, -108), Size = new Vector2(440, 120) },
                    m_Price = new Label(purchase.Product.LocalizedPriceString)
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-40, -114), Size = new Vector2(230, 56), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold, Align = TextAlign.Right,
                    },
                    new Label
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-40, -172), Size = new Vector2(230, 34), FontSize = TextSize.Button,
                        Weight = FontWeight.SemiBold, Color = Palette.Gold, Align = TextAlign.Right,
                    }
                        .Localized("ID_PlayMoney"),
                    new Image { Anchor = Anchor.AlongTop, Y = -258, Size = new Vector2(-80, 2), Color = Palette.Chalk.WithAlpha(0.14f) },
                    m_PlayMoney = new Label
                    {
                        Dock = Anchor.AlongTop, Y = -284, Size = new Vector2(-80, 84), Wraps = true, Color = Palette.Chalk.WithAlpha(0.85f),
                    },
                    BuyButton = new MainButton
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(40, 44), Size = new Vector2(400, 104), Icon = null, OnClick = OnBuyPressed,
                    }
                        .Localized("ID_Buy", GuiLocalize.CaseType.AllUpper),
                    CancelButton = new Button
                    {
                        Dock = Anchor.BottomRight, Position = new Vector2(-40, 44), Size = new Vector2(264, 104), OnClick = OnClosePressed,
                    }
                        .Localized("ID_Cancel", GuiLocalize.CaseType.AllUpper),
                ],
            },
            m_Result = new Element
            {
                Anchor = Anchor.Fill, Shown = false,
                Children =
                [
                    m_Sign = new CheckoutSign { Anchor = Anchor.Top, Y = -172 },
                    m_Title = new Label
                    {
                        Anchor = Anchor.AlongTop, Y = -276, Size = new Vector2(-80, 60), FontSize = TextSize.MainButton,
                        Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
                    },
                    m_Text = new Label
                    {
                        Anchor = Anchor.AlongTop, Y = -352, Size = new Vector2(-140, 84), Wraps = true, Align = TextAlign.Center,
                        GroupsDigits = true, Color = Palette.Chalk.WithAlpha(0.85f),
                    },
                    CloseButton = new Button { Dock = Anchor.Bottom, Y = 44, Size = new Vector2(320, 88), OnClick = OnClosePressed },
                ],
            });
    }

    public MainButton BuyButton { get; }

    public Button CancelButton { get; }

    /// <summary>Closes the window when there is nothing left to decide.</summary>
    public Button CloseButton { get; }

    /// <summary>The title, which also shows the purchase's result.</summary>
    public string TitleText => m_Title.Text;

    /// <summary>Whether the player has decided to buy, and the window only tells how that ends.</summary>
    internal bool IsConfirmed => m_Purchase.Step != PurchaseStep.Offered;

    private bool IsJustPaid => m_Purchase.Step == PurchaseStep.OnItsWay && m_Offer.Shown;

    public override void OnClosePressed()
    {
        // Stay open: the result will be shown in a moment.
        if (IsJustPaid) return;
        SoundManager.Instance.PlayButtonClick();
        Leave();
    }

    /// <summary>The key of the text that tells why nothing was bought.</summary>
    internal static string Explain(PurchaseFailureReason reason) =>
        reason == PurchaseFailureReason.PaymentDeclined ? "ID_TooLittlePlayMoney" : "ID_NotOnSale";

    internal bool Sells(Purchase purchase) => purchase == m_Purchase;

    internal bool Sells(Product bought) => m_Purchase.HasPaidFor(bought);

    /// <summary>Closes the window whatever it shows. What was paid for arrives anyway.</summary>
    internal void Leave()
    {
        m_Purchase.Changed -= OnPurchaseChanged;
        m_Purchase.Cancel();
        UpdatePanel(false);
        PracticeShop.Instance.CloseWindow();
    }

    protected override void OnStarted()
    {
        m_Purchase.Changed += OnPurchaseChanged;
        // Focus the other button, so that pressing a key twice doesn't pay, and mark it even after a click, to show what Enter would do.
        Focus.Suggest(CancelButton, isMarked: true);
    }

    protected override void FillStore()
    {
        m_PlayMoney.Text = PracticeShop.Instance.TellPlayMoney();
        BuyButton.Locked = !PracticeShop.Instance.CanPay(m_Purchase.Product.Id);
        // The same colors as on all buttons with a price.
        m_Price.Color = BuyButton.Locked ? Palette.Ash : Palette.Chalk;
    }

    private void OnBuyPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        BuyButton.Usable = CancelButton.Usable = false;
        m_Purchase.Pay();
        Timers.AfterReal(PatienceSeconds, () =>
        {
            if (IsJustPaid) ShowResult();
        }, this);
    }

    private void OnPurchaseChanged()
    {
        if (m_Purchase.Step == PurchaseStep.Bought) SoundManager.Instance.PlayMoneySound();
        if (m_Purchase.Step is PurchaseStep.Bought or PurchaseStep.Failed) ShowResult();
    }

    private void ShowResult()
    {
        (m_Offer.Shown, m_Result.Shown, m_Sign.Step) = (false, true, m_Purchase.Step);
        var (title, text, button) = m_Purchase.Step switch
        {
            PurchaseStep.OnItsWay => ("ID_OnItsWay", Localization.Localize("ID_OnItsWayText"), "ID_PlayOn"),
            PurchaseStep.Bought => ("ID_ItIsYours", string.Join("   ", Goods.Name(m_Goods)), "ID_Ok"),
            _ => ("ID_NotBought", Localization.Localize(Explain(m_Purchase.Reason)), "ID_Close"),
        };
        m_Title.Text = Localization.Localize(title, GuiLocalize.CaseType.AllUpper);
        m_Text.Text = text;
        m_Text.FontSize = m_Purchase.Step == PurchaseStep.Bought ? TextSize.MainButton : TextSize.Row;
        CloseButton.Text = Localization.Localize(button, GuiLocalize.CaseType.AllUpper);
        Focus.Suggest(CloseButton, isMarked: true);
    }
}
