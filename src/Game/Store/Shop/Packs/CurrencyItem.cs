/*
 * Shows a pack with its picture, its amount, a bonus or discount mark, and a button with the price
 * in real money. InitPanel turns a pack into the texts and the picture that OnDraw reads later, so
 * it must run before the card has anything to show or sell. The constructor's flag decides which
 * of a pack's two amounts counts, and IsWide selects between two layouts. A press starts the
 * purchase of the pack that was set last.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>A card for a pack of coins or diamonds.</summary>
public abstract class CurrencyItem : Element
{
    private const float ButtonHeight = 76;
    private const float ButtonMargin = 14;

    private static readonly Color m_Ground = new(24, 24, 27, 232);

    private readonly bool m_IsGold;
    /// <summary>
    /// Holds the amount of currency that the player gets. The price in real money is the button's
    /// text.
    /// </summary>
    private string m_PriceText = "";
    /// <summary>
    /// Only drawn on wide cards; tall ones show the currency's sign within the amount.
    /// </summary>
    private string m_Unit = "";
    private Texture? m_IconImage;
    private int m_Gain;

    protected CurrencyItem(bool isGold)
    {
        m_IsGold = isGold;
        Children =
        [
            BuyButton = new Button
            {
                Anchor = Anchor.AlongBottom, Y = ButtonMargin + ButtonHeight / 2, Size = new Vector2(-2 * ButtonMargin, ButtonHeight),
                FontSize = TextSize.Balance, OnClick = OnPressed,
            },
        ];
    }

    /// <summary>The shop's id of the pack.</summary>
    public string ItemId { get; private set; } = "";

    public Button BuyButton { get; }

    /// <summary>Whether picture and amount are side by side.</summary>
    public bool IsWide { get; init; }

    /// <summary>Whether it is the pack that covers the missing amount, which is highlighted.</summary>
    public bool IsFitting { get; set => Change(ref field, value); }

    /// <param name="item">The pack.</param>
    /// <param name="gain">The bonus in per cent; negative for a discount.</param>
    public void InitPanel(IapItem item, int gain = 0)
    {
        var amount = m_IsGold ? item.GoldAmount : item.DiamondAmount;
        (ItemId, m_Gain) = (item.IapId, gain);
        m_IconImage = Goods.PictureOf(m_IsGold, amount);
        m_Unit = Localization.Localize(m_IsGold ? "ID_Gold" : "ID_Diamond", GuiLocalize.CaseType.AllUpper);
        // Wide cards show the bare number, as the unit has its own line. Tall ones show a sign
        // with a shortened amount, and a pack that isn't a standard offer lists both currencies.
        // With 500 coins and 20 diamonds, a card for coins begins with the 500 and one for
        // diamonds with the 20.
        if (IsWide) m_PriceText = $"{amount}";
        else if (item.Type == IAPTypes.StandardOffer) UpdatePriceText(amount);
        else UpdateSpecialPriceText(item.GoldAmount, item.DiamondAmount);
        // Needs the ItemId set above, as both the price and the right to buy are looked up by it.
        UpdateRealMoneyText(PracticeShop.Instance.PriceOf(ItemId));
        Touch();
    }

    public void UpdateRealMoneyText(string text)
    {
        BuyButton.Text = text;
        // Checked along with the text, so that a new price also updates whether the button can be
        // pressed.
        BuyButton.Usable = PracticeShop.Instance.MayBuy(ItemId);
    }

    public void UpdatePriceText(int amount) => m_PriceText = Sign(m_IsGold, amount);

    /// <summary>Shows both currencies of an upgraded pack, beginning with the one that the player needs.</summary>
    public void UpdateSpecialPriceText(int cashAmount, int diamondAmount) => m_PriceText =
        $"{Sign(m_IsGold, m_IsGold ? cashAmount : diamondAmount)}   {Sign(!m_IsGold, m_IsGold ? diamondAmount : cashAmount)}";

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, m_Ground);
        if (IsFitting) painter.Frame(area, Palette.Orange, 4);
        // What is left above the button: a card 362 high loses 76 + 14 and keeps 272.
        var room = area with { Height = area.Height - ButtonHeight - ButtonMargin };
        if (IsWide) DrawWide(painter, room);
        else DrawTall(painter, room);
        // Drawn last, so that the mark lies over the picture.
        CardMarks.DrawGain(painter, area, m_Gain);
    }

    private static string Sign(bool isGold, int amount) => $"{TextPictures.Money(inDiamonds: !isGold)} {ResourceManager.Instance.ConvertKString(amount)}";

    private void DrawWide(Painter painter, in Area room)
    {
        var picture = new Area(room.X + 36, room.Y + 28, 190, room.Height - 56);
        if (m_IconImage != null) painter.Picture(m_IconImage, picture, Color.White, keepsAspect: true);
        var amount = Texts.Lay(m_PriceText, new TextFormat(60, FontWeight.ExtraBold, Leans: true, GroupsDigits: true));
        var left = picture.Right + 28;
        // Shrinks an amount that is too wide, but never enlarges one. With 240 of room, a text 300
        // wide is scaled by 0.8.
        var share = MathF.Min(1, (room.Right - 20 - left) / amount.Width);
        // The scale comes first in the product, so it affects the text but not the position. In
        // the other order the offset would shrink too, and long amounts would move to the left.
        painter.Transform(Matrix3x2.CreateScale(share) * Matrix3x2.CreateTranslation(left, room.Center.Y - 6));
        // Drawn half its height above the origin, which keeps it centred on the same line at any
        // scale.
        painter.Text(amount, new Vector2(0, -amount.Height / 2), m_IsGold ? Palette.Gold : Palette.Gem);
        painter.EndTransform();
        painter.Caption(
            new Area(left + 4, room.Center.Y + 30, room.Right - left - 20, 30), m_Unit, TextSize.Label, FontWeight.Bold, Palette.Paper,
            align: TextAlign.Left);
    }

    private void DrawTall(Painter painter, in Area room)
    {
        if (m_IconImage != null)
            painter.Picture(m_IconImage, new Area(room.Center.X - 90, room.Y + 48, 180, room.Height - 132), Color.White, keepsAspect: true);
        // The picture ends 84 above the bottom of the room and this text begins at 76, which
        // leaves a gap of 8.
        painter.Caption(
            new Area(room.X + 20, room.Bottom - 76, room.Width - 40, 60), m_PriceText, TextSize.MainButton, FontWeight.ExtraBold, Palette.Chalk);
    }

    private void OnPressed() => PracticeShop.Instance.InitiatePurchase(ItemId);
}
