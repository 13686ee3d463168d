/*
 * Shows one power-up's pack as a card and sells it. Fill takes over the pack, its price and the
 * pending state and has the card redrawn; until it has found a pack, a click sells nothing. A
 * click passes Buy to Ui.Offer as the step that pays, and the answer to the purchase leads back to
 * Fill. The card may be gone when that answer comes, which is why Alive is checked on the way.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A card that sells several power-ups at a discount.</summary>
public sealed class ConsumableItem : Element
{
    private const float ButtonHeight = 80;
    private const float Edge = 16;

    private readonly PowerUpType m_Type;
    private readonly Icon m_Sign;
    private readonly Color m_Color;
    private readonly PriceKey m_BuyButton;
    private PowerUpBundle? m_Bundle;

    public ConsumableItem(PowerUpType type, Icon sign, Color color)
    {
        (m_Type, m_Sign, m_Color) = (type, sign, color);
        Children =
        [
            new IconButton
            {
                Dock = Anchor.TopRight, Position = new Vector2(-8, -8), Size = new Vector2(Measure.Target), HasGlass = false,
                Icon = Icons.Info,
                Color = Palette.Paper, OnClick = OnInfoPressed,
            },
            m_BuyButton = new PriceKey
            {
                Anchor = Anchor.AlongBottom, Y = Edge + ButtonHeight / 2, Size = new Vector2(-2 * Edge, ButtonHeight),
                FontSize = TextSize.Balance,
                OnClick = OnConsumableItemClick,
            },
        ];
    }

    public Element BuyButton => m_BuyButton;

    private string Item => $"powerUp_{m_Type}";

    private static IngarageUI Ui => IngarageUI.Instance!;

    /// <summary>Updates the card with the services' pack and the number that the player owns.</summary>
    public void Fill()
    {
        // The pack is looked up until one is found and then kept. One with an empty Id is passed
        // over, since a purchase names the pack by its Id.
        m_Bundle ??= OnlineServicePF.PowerUpBundles.Bundles.Find(bundle => bundle.PowerUpType == m_Type && bundle.Id.Length > 0);
        // Without a pack, or while a purchase waits for its answer, the button can't be used.
        m_BuyButton.Usable = m_Bundle != null && !m_BuyButton.IsPending;
        (m_BuyButton.Price, m_BuyButton.IsInDiamonds) = (m_Bundle?.Price.Amount, m_Bundle is { Price.IsInDiamonds: true });
        // The owned count is read only in OnDraw, so it takes a redraw to bring it up to date.
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, new Color(24, 24, 27, 232));
        painter.Caption(
            new Area(28, 18, area.Width - 110, 48), Localization.Localize($"ID_{m_Type}", GuiLocalize.CaseType.AllUpper), TextSize.Balance,
            FontWeight.ExtraBold, Palette.Chalk, leans: true, align: TextAlign.Left);
        // The middle of the space between the heading, which ends at 66, and the button. At a
        // height of 400 that is 66 + (400 - 66 - 80 - 16) / 2 = 185.
        var middle = 66 + (area.Height - 66 - ButtonHeight - Edge) / 2;
        painter.Icon(m_Sign, new Vector2(104, middle), 108, m_Color);
        painter.Caption(
            new Area(180, middle - 72, area.Width - 200, 90), $"{m_Bundle?.PowerUpCount ?? 0}X", TextSize.Headline, FontWeight.ExtraBold, Palette.Chalk,
            leans: true, align: TextAlign.Left);
        painter.Caption(
            new Area(184, middle + 22, area.Width - 204, 34),
            Localization.Localize("ID_YouHaveX").Fill(OnlineServicePF.PowerUpInventory.GetOwnedPowerUpCount(m_Type)), TextSize.Button,
            FontWeight.SemiBold, Palette.Paper, align: TextAlign.Left);
    }

    private void OnInfoPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        Ui.ShowMessage(Localization.Localize($"ID_{m_Type}"), Localization.Localize($"ID_{m_Type}Info"));
    }

    private void OnConsumableItemClick()
    {
        SoundManager.Instance.PlayButtonClick();
        if (m_Bundle is not { } bundle || !Ui.CheckOnline()) return;
        // Read once, so that the question and both kinds of reports name the same price, however
        // late the player confirms.
        var (coins, diamonds) = (bundle.Price.Coins, bundle.Price.Diamonds);
        var difference = Ui.Offer(Localization.Localize($"ID_{m_Type}"), coins, diamonds, () => Buy(bundle.Id, coins, diamonds));
        // Reports the tap, whether or not a purchase follows. The difference is the balance that
        // would be left, and is negative if the money doesn't suffice.
        Analytics.Instance.SendShopItemTapped(ShopCategory.PowerUp, Item, coins, diamonds, difference);
    }

    private void Buy(string id, int coins, int diamonds)
    {
        // The shop may have been refilled while the question was open.
        if (Alive)
        {
            // Must be set before Fill, which derives Usable from it and so keeps a second purchase
            // from starting.
            m_BuyButton.IsPending = true;
            Fill();
        }

        OnlineServicePF.BuyPowerUpBundle(id, isBought =>
        {
            // Reported before the check of Alive, because the money is spent even if the card is
            // gone.
            if (isBought)
            {
                Analytics.Instance.SendShopItemBuy(ShopCategory.PowerUp, Item, coins, diamonds, "");
                Analytics.Instance.SendCurrencySpent(PowerUpBuyViewModel.SourceOf(m_Type), coins, diamonds, isFinalDif: false);
            }

            // The rest concerns only the visible card: sound, button and the message about a
            // failure.
            if (!Alive) return;
            if (isBought) SoundManager.Instance.PlayMoneySound();
            m_BuyButton.IsPending = false;
            Fill();
            if (!isBought) Ui.Tell(OnlineServicePF.PurchaseFailure);
        });
    }
}
