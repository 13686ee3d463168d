/*
 * Shows one daily offer with its picture, discount, up to two reward names and a buy button, or a
 * notice that a new offer is coming. LimitedPanel hands in the offer through UpdateItem, which
 * passes its details to the base class and keeps the offer for drawing and buying. A null offer
 * selects the empty look.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>One of the daily offers, or an empty place if it was bought.</summary>
public sealed class LimitedItem : OfferItem
{
    private readonly Button m_BuyButton;
    private BundleOfferView? m_BundleOfferView;

    public LimitedItem() => Children =
    [
        InfoRect,
        m_BuyButton = new Button
        {
            Anchor = Anchor.AlongBottom, Y = 50, Size = new Vector2(-28, 72), FontSize = TextSize.Row, OnClick = OnLimitedItemPressed,
        },
    ];

    public override Pressable BuyButton => m_BuyButton;

    /// <param name="view">The offer, or null if there is none.</param>
    internal void UpdateItem(BundleOfferView? view)
    {
        m_BundleOfferView = view;
        m_BuyButton.Shown = view != null;
        // Also called without an offer, with an empty reward, no discount and an empty token, so
        // that the details of the previous offer are replaced.
        Show(view?.Reward ?? new(), view?.Discount ?? 0, view?.TokenId ?? "");
    }

    public override void UpdateRealMoneyText(string text) => m_BuyButton.Text = text;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, m_BundleOfferView == null ? Ground with { A = 130 } : Ground);
        if (m_BundleOfferView == null)
        {
            painter.Icon(Icons.Clock, area.Center - new Vector2(0, 40), 64, Palette.Ash);
            painter.Caption(
                new Area(16, area.Center.Y + 10, area.Width - 32, 40), Localization.Localize("ID_NewOfferSoon"), TextSize.Button, FontWeight.SemiBold,
                Palette.Ash);
            return;
        }

        const float textHeight = 110;
        // Laid out from the bottom up, so a taller card gives its extra height to the picture. At
        // a height of 560 the names start at 354 and the picture spans 64 to 348, which leaves 6
        // between them.
        var texts = area.Bottom - 96 - textHeight;
        if (Picture != null) painter.Picture(Picture, new Area(40, 64, area.Width - 80, texts - 70), Color.White, keepsAspect: true);
        CardMarks.DrawGain(painter, area with { Width = 142 }, Discount);
        for (var i = 0; i < Math.Min(2, Names.Count); i++)
            painter.Caption(
                new Area(16, texts + i * 52, area.Width - 32, 50), Names[i],
                i == 0 ? 38 : TextSize.Row, FontWeight.ExtraBold, Palette.Chalk, groupsDigits: true);
    }

    /// <summary>
    /// Reached only through the button, which is hidden while there is no offer.
    /// </summary>
    private void OnLimitedItemPressed() => Buy(m_BundleOfferView);
}
