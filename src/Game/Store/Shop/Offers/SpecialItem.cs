/*
 * Shows one bundle as a card with a sky and picture above, the title and contents below, and a buy
 * button at the bottom. UpdateItem takes the bundle or null, hands its reward, discount and id to
 * the inherited Show, and then derives the title from what Show has stored. OnDraw only reads that
 * state, and a press on the button buys the bundle that was passed last.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Store;

/// <summary>The special offer on the store's first page.</summary>
public sealed class SpecialItem : OfferItem
{
    private const float Side = 32;
    private const float PictureShare = 0.58f;

    private static readonly Fill m_Evening = new(new Color(74, 50, 92), new Color(214, 112, 62));

    private readonly MainButton m_BuyButton;
    private BundleOfferView? m_BundleOfferView;
    private string m_Title = "";

    public SpecialItem() => Children =
    [
        InfoRect,
        m_BuyButton = new MainButton { Anchor = Anchor.AlongBottom, Y = 88, Size = new Vector2(-2 * Side, 112), OnClick = OnSpecialItemPressed },
    ];

    public override Pressable BuyButton => m_BuyButton;

    /// <param name="view">The offer, or null if there is none.</param>
    internal void UpdateItem(BundleOfferView? view)
    {
        m_BundleOfferView = view;
        m_BuyButton.Shown = view != null;
        // Show has to come first, because it sets the Reward and Names that are used below. The
        // discount changes its sign, so 20 is stored as -20, the form for a discount. Without an
        // offer, an empty reward replaces the contents of the previous one.
        Show(view?.Reward ?? new(), -(view?.Discount ?? 0), view?.TokenId ?? "");
        // If the offer has a car, its name is the title.
        var car = Reward.EarnedItems.Select(VehicleRepository.Instance.GetCarInfo).FirstOrDefault(car => car != null);
        m_Title = car == null
            ? Localization.Localize(view == null ? "ID_NewOfferSoon" : "ID_SpecialOffer", GuiLocalize.CaseType.AllUpper)
            : $"{TextPictures.Tier(car.Tier)} {car.Title.ToUpperInvariant()}";
        // The title already names the car, so its entry is dropped from the contents. This relies
        // on the car being first in Names.
        if (car != null) Names.RemoveAt(0);
    }

    public override void UpdateRealMoneyText(string text) => m_BuyButton.Text = text;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var sky = area with { Height = area.Height * PictureShare };
        painter.Box(area, Ground);
        painter.Clip(area, Measure.Radius);
        painter.Box(sky, m_Evening, 0);
        // Fades the lower half of the sky into the ground. The extra pixel makes the fade overlap
        // the sky's lower edge.
        painter.Scrim(new Area(sky.X, sky.Center.Y, sky.Width, sky.Height / 2 + 1), Ground with { A = 0 }, Ground with { A = 255 });
        painter.EndClip();
        if (Picture != null) painter.Picture(Picture, sky.Inset(new Edges(40, 50, 40, 10)), Color.White, keepsAspect: true);
        CardMarks.DrawGain(painter, area with { Width = 160 }, Discount);
        painter.Caption(
            new Area(Side, sky.Bottom + 6, area.Width - 2 * Side, 56), m_Title, TextSize.MainButton, FontWeight.ExtraBold, Palette.Chalk,
            leans: true, align: TextAlign.Left);
        painter.Caption(
            new Area(Side, sky.Bottom + 76, area.Width - 2 * Side, 52), string.Join("     ", Names), 36, FontWeight.ExtraBold, Palette.Chalk,
            align: TextAlign.Left, groupsDigits: true);
    }

    private void OnSpecialItemPressed() => Buy(m_BundleOfferView);
}
