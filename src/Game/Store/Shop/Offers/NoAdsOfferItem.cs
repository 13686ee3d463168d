/*
 * Shows the bundle that removes adverts as a wide card with a sign at the left, the title and
 * other rewards beside it, and a buy button. UpdateItem must be called with the offer first; it
 * passes the details to the base class and keeps the offer, whose token is used for the purchase.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The bundle that includes the removal of adverts.</summary>
public sealed class NoAdsOfferItem : OfferItem
{
    private readonly Button m_BuyButton;
    private FixedBundleOffersModel.BundleOffer? m_BundleOfferView;

    public NoAdsOfferItem() => Children =
    [
        InfoRect,
        m_BuyButton = new Button
        {
            Dock = Anchor.BottomRight, Position = new Vector2(-16, 16), Size = new Vector2(276, 76), FontSize = TextSize.Row,
            OnClick = OnNoAdsOfferPressed,
        },
    ];

    public override Pressable BuyButton => m_BuyButton;

    public void UpdateItem(FixedBundleOffersModel.BundleOffer offer)
    {
        m_BundleOfferView = offer;
        // The discount changes its sign on the way to Show, unlike in LimitedItem, which passes it
        // as it is.
        Show(offer.Reward.Evaluate2(), -offer.Discount, offer.TokenId);
        InfoRect.Shown = false;
        // The card draws this name as its title, so it is taken out of the list of rewards below.
        // The match is by localized text, so both must use the same key and letter case.
        Names.RemoveAll(name => name == Localization.Localize("ID_NoAds"));
    }

    public override void UpdateRealMoneyText(string text) => m_BuyButton.Text = text;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Ground);
        // A square that follows the card's height: at 200 it is 160 wide, and the texts start at
        // 20 + 160 + 32 = 212.
        var sign = new Area(20, 20, area.Height - 40, area.Height - 40);
        painter.Box(sign, Palette.Chalk.WithAlpha(0.08f));
        painter.Icon(Icons.NoAdverts, sign.Center, 112, Palette.Chalk);
        var left = sign.Right + 32;
        painter.Caption(
            new Area(left, 40, 440, 56), Localization.Localize("ID_NoAds", GuiLocalize.CaseType.AllUpper), TextSize.MainButton, FontWeight.ExtraBold,
            Palette.Chalk, leans: true, align: TextAlign.Left);
        painter.Caption(
            new Area(left, 128, 360, 50), string.Join("     ", Names), TextSize.Balance, FontWeight.ExtraBold, Palette.Chalk, align: TextAlign.Left,
            groupsDigits: true);
        CardMarks.DrawGain(painter, area, Discount);
    }

    private void OnNoAdsOfferPressed()
    {
        // The pattern rejects both a missing offer and an empty token, so a press before
        // UpdateItem does nothing.
        if (m_BundleOfferView is { TokenId.Length: > 0 } offer) OnlineServicePF.FixedBundleOffersModel.Buy(offer.TokenId, () => { });
    }
}
