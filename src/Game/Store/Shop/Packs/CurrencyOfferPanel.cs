using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Store;

/// <summary>Tells the player how much is missing for a purchase, and offers a pack that covers it and two larger ones.</summary>
public abstract class CurrencyOfferPanel : StorePopup
{
    private const float FullHeight = 690;
    private const float HeightWithoutGifts = 594;

    private readonly bool m_IsGold;
    private readonly Label m_InfoText;
    private int m_Price;

    protected CurrencyOfferPanel(bool isGold, params IReadOnlyList<CurrencyItem> items) : base(Window(1240, FullHeight))
    {
        (m_IsGold, Items) = (isGold, items);
        Fill(
            CreateCloseButton(),
            m_InfoText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(56, -44), Size = new Vector2(1040, 64), FontSize = TextSize.MainButton,
                Weight = FontWeight.ExtraBold, GroupsDigits = true,
            },
            new PlayMoneyNotice { Dock = Anchor.TopLeft, Position = new Vector2(56, -112), Size = new Vector2(1128, 40), Align = TextAlign.Left },
            new Row { Dock = Anchor.TopLeft, Position = new Vector2(56, -172), Spacing = 18, Children = items },
            FreeRewardButton = new Button
            {
                Anchor = Anchor.AlongBottom, Y = 88, Size = new Vector2(-112, 80), Icon = Icons.Gift, IconColor = Palette.Gold, OnClick = OnFreeRewardPressed,
            }
                .Localized(isGold ? "ID_FreeCoins" : "ID_FreeDiamonds", GuiLocalize.CaseType.AllUpper));
        foreach (var item in items) item.Size = new Vector2(364, 362);
    }

    /// <summary>A pack that covers the missing amount, a larger one, and an upgraded one.</summary>
    public IReadOnlyList<CurrencyItem> Items { get; }

    /// <summary>Leads to the gifts for videos. Only shown in the garage.</summary>
    public Button FreeRewardButton { get; }

    private int Missing => m_Price - (m_IsGold ? Inventory.Instance.Coins : Inventory.Instance.Diamonds);

    /// <summary>Whether a video brings what is missing, as for a race's stake. Nobody would pay for a pack then.</summary>
    private bool IsGiftEnough =>
        OnlineServicePF.GetGift(m_IsGold ? GiftType.Cash : GiftType.Diamond).Next is { RemainingSeconds: 0 } gift && gift.Reward >= Missing;

    /// <summary>Sets the price that the player couldn't pay.</summary>
    public void SetDesiredPrice(int price) => m_Price = price;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        IAPManager.Instance.IAPCompleted += OnIAPCompleted;
        OnlineServicePF.BalanceChanged += FollowBalance;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IAPManager.Instance.IAPCompleted -= OnIAPCompleted;
        OnlineServicePF.BalanceChanged -= FollowBalance;
    }

    protected override void FillStore()
    {
        FreeRewardButton.Shown = IngarageUI.Instance != null;
        MainPanel.Size = MainPanel.Size with { Y = FreeRewardButton.Shown ? FullHeight : HeightWithoutGifts };
        var need = Plurals.Choose(Localization.Localize(m_IsGold ? "ID_CashNeed" : "ID_DiamondsNeed"), isOne: Missing == 1);
        m_InfoText.Text = need.Fill($"<color={(m_IsGold ? "#FFC20B" : "#8FB7FF")}>{Missing}</color>");
        FindIAPItem();
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        Focus.Suggest(FreeRewardButton.Shown && IsGiftEnough ? FreeRewardButton : Items[0].BuyButton);
    }

    /// <summary>Closes the window after a purchase, so that the player can continue.</summary>
    private void OnIAPCompleted((IAPProduct Product, string Token) product, Product bought) => UpdatePanel(false);

    /// <summary>A race's reward may arrive only now, and be enough.</summary>
    private void FollowBalance()
    {
        if (Missing > 0) FillStore();
        else UpdatePanel(false);
    }

    private void FindIAPItem()
    {
        var shop = IAPManager.Instance;
        var first = m_IsGold ? shop.GetGreaterOrEqualIapItem(Missing, 0) : shop.GetGreaterOrEqualIapItem(0, Missing);
        // If no pack is enough, offer the largest.
        first ??= shop.IapItems.FindLast(item => item.Type == IAPTypes.StandardOffer && AmountOf(item) > 0);
        if (first == null || Next(first, shop.GetGreaterIapItem) is not { } second || Next(second, shop.GetSpecialIapItem) is not { } third) return;
        Items[0].InitPanel(first);
        Items[1].InitPanel(second);
        Items[2].InitPanel(third, -third.DiscountAmount);
        Items[0].IsFitting = true;
    }

    private IapItem? Next(IapItem item, Func<int, int, IapItem?> find) => m_IsGold ? find(item.GoldAmount, 0) : find(0, item.DiamondAmount);

    private int AmountOf(IapItem item) => m_IsGold ? item.GoldAmount : item.DiamondAmount;

    private void OnFreeRewardPressed()
    {
        UpdatePanel(false);
        if (m_IsGold) IngarageUI.Instance!.OnRewardedPressed();
        else IngarageUI.Instance!.OnDiamondRewardedPressed();
    }
}
