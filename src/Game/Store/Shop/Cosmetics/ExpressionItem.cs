using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>
/// A horn, avatar or chat pack on sale, for money after a confirmation, or for watched videos. Its button is disabled until the
/// services have answered.
/// </summary>
public abstract class ExpressionItem : Element
{
    private const float Side = 16;
    private const float ButtonHeight = 68;
    private const float ButtonStep = ButtonHeight + 8;
    private const float LowerButton = Side + ButtonHeight / 2;

    private static readonly Color m_Ground = new(38, 38, 42, 225);

    private string m_Title = "";

    protected ExpressionItem()
    {
        Size = new Vector2(300, 365);
        Children =
        [
            BuyButton = new PriceKey
            {
                Anchor = Anchor.AlongBottom, Size = new Vector2(-2 * Side, ButtonHeight), FontSize = TextSize.Row, OnClick = OnButtonPressed,
            },
            RewardedButton = new Button
            {
                Anchor = Anchor.AlongBottom, Y = LowerButton, Size = new Vector2(-2 * Side, ButtonHeight), Icon = Icons.Video,
                OnClick = OnRewardedButtonPressed,
            },
        ];
    }

    public PurchasableView Item { get; private set; } = new();

    public PriceKey BuyButton { get; }

    public Button RewardedButton { get; }

    /// <summary>Text shown in place of the price.</summary>
    public string Mark { get; private set; } = "";

    /// <summary>One of <see cref="ExpressionCategory"/>.</summary>
    protected abstract string Category { get; }

    protected abstract (ShopCategory Category, EconomyCurrencySpent Source) Report { get; }

    /// <summary>Whether the player uses it now.</summary>
    protected virtual bool IsChosen => false;

    private static IngarageUI Ui => IngarageUI.Instance!;

    /// <summary>The list that contains it. While the list is scrolling, a tap buys nothing.</summary>
    public ScrollDetect? List { get; set; }

    private bool IsLocked => Item.RequiredLevel > OnlineServicePF.MyLevel;

    public void InitPanel(PurchasableView item)
    {
        Item = item;
        UpdatePanel();
    }

    public virtual void UpdatePanel()
    {
        m_Title = Localization.Localize(Item.Name ?? "");
        Mark = Item.Purchased
            ? Localization.Localize(IsChosen ? "ID_Selected" : "ID_Owned", GuiLocalize.CaseType.AllUpper)
            : Localization.Localize("ID_LevelX").Fill(Item.RequiredLevel);
        BuyButton.Shown = !Item.Purchased && !IsLocked;
        RewardedButton.Shown = BuyButton.Shown && Item.RewardedAdCost > 0;
        // A single button is centred in the space for two.
        BuyButton.Y = LowerButton + (RewardedButton.Shown ? ButtonStep : ButtonStep / 2);
        HandleMoneyText();
        HandleRewardedAdTexts();
        Touch();
    }

    public void UpdateRewardedButtonAvailability(bool available) => RewardedButton.Usable = available;

    /// <summary>Asks the player to confirm the purchase, or tells them what is missing for it.</summary>
    public void OnButtonPressed()
    {
        if (List is { Scrolling: true } || !MayBuy()) return;
        SoundManager.Instance.PlayButtonClick();
        var (id, coins, diamonds) = (Item.Id, Item.Coins, Item.Diamonds);
        Ui.Offer(m_Title, coins, diamonds, () =>
        {
            // The item may have changed while the question was open.
            if (!Alive || (Item.Id, Item.Coins, Item.Diamonds) != (id, coins, diamonds)) Ui.Tell("ID_PurchaseFailed");
            else if (MayBuy()) Buy();
        });
    }

    /// <summary>Shows one of the videos that unlock it. After the last one, the player owns it.</summary>
    public void OnRewardedButtonPressed()
    {
        if (List is { Scrolling: true } || !MayBuy()) return;
        SoundManager.Instance.PlayButtonClick();
        OnlineServicePF.UnlockViaRewardedAdViewModel.UnlockExpressionViaRewardedAd(Item.Id, Category, isBought =>
        {
            if (isBought && Object.ActiveInTree) Welcome();
        }, OnRefused);
    }

    /// <summary>Sends the request. Exactly one of the two callbacks is called.</summary>
    protected abstract void Purchase(int id, Action bought, Action refused);

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, m_Ground);
        DrawContent(painter, new Area(Side, Side, area.Width - 2 * Side, 138));
        var chip = new Area(area.Right - Side - 42, 164, 38, 30);
        if (Item.Tier > 0) TextPictures.DrawTierChip(painter, chip, Item.Tier, TextSize.Label);
        painter.Caption(
            new Area(Side + 4, chip.Y, chip.X - Side - 14, chip.Height), m_Title, TextSize.Button, FontWeight.Bold, Palette.Chalk,
            align: TextAlign.Left);
        if (BuyButton.Shown) return;
        var place = Area.Around(new Vector2(area.Center.X, area.Bottom - LowerButton - ButtonStep / 2), area.Width - 2 * Side, ButtonHeight);
        var (sign, color) = Item.Purchased ? (Icons.Check, Palette.Green) : (Icons.Lock, Palette.Ash);
        painter.Caption(place, Mark, TextSize.Button, FontWeight.Bold, color, sign);
    }

    /// <summary>Draws the part above the title.</summary>
    protected abstract void DrawContent(Painter painter, in Area area);

    private void HandleMoneyText() =>
        (BuyButton.Price, BuyButton.IsInDiamonds) = (Item.Cost, Item.IsInDiamonds);

    private void HandleRewardedAdTexts() => RewardedButton.Text = Utility.GetRewardedAdText(
        "ID_Free", OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForExpression(Item.Id, Category), Item.RewardedAdCost);

    private bool MayBuy() => !Item.Purchased && !BuyButton.IsPending && Ui.CheckOnline();

    /// <summary>Called when the player has just bought it.</summary>
    protected virtual void Welcome()
    {
        SoundManager.Instance.PlayMoneySound();
        this.ScaleTo(1.05f, 0.1f).Loop(2, LoopKind.Yoyo);
    }

    private void Buy()
    {
        var (name, coins, diamonds) = (Item.Name ?? "", Item.Coins, Item.Diamonds);
        BuyButton.IsPending = true;
        Purchase(Item.Id, OnBought, OnRefused);

        void OnBought()
        {
            Analytics.Instance.SendShopItemBuy(Report.Category, name, coins, diamonds, "");
            Analytics.Instance.SendCurrencySpent(Report.Source, coins, diamonds, isFinalDif: false);
            if (!Alive) return;
            BuyButton.IsPending = false;
            Welcome();
        }
    }

    private void OnRefused()
    {
        if (!Alive) return;
        BuyButton.IsPending = false;
        // The purchase may have worked even if putting it on failed.
        if (!Item.Purchased) Ui.Tell(OnlineServicePF.PurchaseFailure);
    }
}
