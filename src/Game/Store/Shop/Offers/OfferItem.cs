using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>A bundle on sale: what is in it, what it costs, and a way to know more.</summary>
public abstract class OfferItem : Element
{
    protected static readonly Color Ground = new(24, 24, 27, 232);

    protected OfferItem()
    {
        CatchesPointers = true;
        InfoRect = new IconButton
        {
            Dock = Anchor.TopRight, Position = new Vector2(-12, -12), Size = new Vector2(Measure.Target), HasGlass = false, Icon = Icons.Info,
            OnClick = OnInfoPressed,
        };
    }

    /// <summary>Shown where there is more to say than the card can.</summary>
    public IconButton InfoRect { get; }

    public abstract Pressable BuyButton { get; }

    private protected ProcessedTitleDailyReward Reward { get; private set; } = new();

    /// <summary>Each thing in it with its sign.</summary>
    protected List<string> Names { get; private set; } = [];

    protected Texture? Picture { get; private set; }

    /// <summary>How much cheaper or larger it is, in per cent.</summary>
    protected int Discount { get; private set; }

    public abstract void UpdateRealMoneyText(string text);

    /// <param name="productId">What is paid for; empty while there is no offer.</param>
    private protected void Show(ProcessedTitleDailyReward reward, int discount, string productId)
    {
        (Reward, Names, Picture, Discount) = (reward, Goods.Name(reward), Goods.PictureOf(reward), discount);
        InfoRect.Shown = reward.EarnedItems.Count > 0;
        BuyButton.Usable = PracticeShop.Instance.MayBuy(productId);
        UpdateRealMoneyText(PracticeShop.Instance.PriceOf(productId));
        Touch();
    }

    private protected static void Buy(BundleOfferView? offer)
    {
        if (offer is { Id.Length: > 0 }) PracticeShop.Instance.InitiatePurchase(offer.TokenId, offer);
    }

    /// <summary>Shows a popup with everything that is in it.</summary>
    private void OnInfoPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        var info = IngarageUI.Instance!.ShopMainPanel.ShopPanel.Info;
        info.InitPanel(Reward, isSpecial: this is not LimitedItem);
        info.UpdatePanel(true);
    }
}
