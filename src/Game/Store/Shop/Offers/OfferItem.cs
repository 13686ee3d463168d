using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>A card for a bundle on sale, with its contents, price and a button for details.</summary>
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

    /// <summary>The button for details; only shown if the card doesn't show everything.</summary>
    public IconButton InfoRect { get; }

    public abstract Pressable BuyButton { get; }

    private protected ProcessedTitleDailyReward Reward { get; private set; } = new();

    /// <summary>The names of its contents with their icons.</summary>
    protected List<string> Names { get; private set; } = [];

    protected Texture? Picture { get; private set; }

    /// <summary>The discount or bonus in per cent.</summary>
    protected int Discount { get; private set; }

    public abstract void UpdateRealMoneyText(string text);

    /// <param name="productId">The shop's id of the product; empty if there is no offer.</param>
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

    /// <summary>Opens a window with all contents.</summary>
    private void OnInfoPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        var info = IngarageUI.Instance!.ShopMainPanel.ShopPanel.Info;
        info.InitPanel(Reward, isSpecial: this is not LimitedItem);
        info.UpdatePanel(true);
    }
}
