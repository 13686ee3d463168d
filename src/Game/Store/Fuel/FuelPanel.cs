/*
 * Lays out two rows of three cards below a gauge and a level bar, and connects purchases to what
 * follows them. The cards refresh and sell by themselves; the panel listens to their Bought event
 * to animate the new units, and after a video it opens the window that offers more. OnArrange
 * computes all card places from the panel's size, while OnFrame keeps the bar at the tank's level.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>The store's page for fuel: the gauge, three ways to get fuel, and larger tanks.</summary>
public sealed class FuelPanel : ShopTypePanel
{
    private const float Edge = 32;
    private const float Gap = 16;
    private const float FirstRow = 132;
    private const float TitleHeight = 60;

    private readonly ProgressBar m_Level;
    private readonly Label m_TankTitle;

    public FuelPanel()
    {
        // The order matters: index 0 has to be the video card, because Entry falls back to it and
        // OfferMore is tied to it below.
        FuelStoreItems = [new(BuyFuelType.Ad), new(BuyFuelType.Single), new(BuyFuelType.Timed)];
        FuelCapacityItems = [new(0), new(1), new(2)];
        Children =
        [
            new Plate { Anchor = Anchor.Fill, Color = new Color(24, 24, 27, 232) },
            UserFuel = new FuelGauge { Dock = Anchor.TopLeft, Position = new Vector2(Edge - 16, -8), Scale = new Vector2(1.5f), Explains = true },
            m_Level = new ProgressBar { Dock = Anchor.TopRight, Position = new Vector2(-Edge, -58), Size = new Vector2(1000, 12) },
            m_TankTitle = new Label { Dock = Anchor.TopLeft, FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, Leans = true }
                .Localized("ID_BiggerTank", GuiLocalize.CaseType.AllUpper),
            .. FuelStoreItems,
            .. FuelCapacityItems,
        ];
        foreach (var card in (IEnumerable<FuelItem>)[.. FuelStoreItems, .. FuelCapacityItems])
        {
            card.Anchor = Anchor.TopLeft;
            // The units fly from the card's own button, so each handler keeps its card.
            // IngarageUI.Instance must exist when a purchase completes.
            card.Bought += units => IngarageUI.Instance!.Animate(AnimationCurrencyType.ShopFuel, card.ClaimButton.CanvasPosition, units);
        }

        // Added after the loop's handler, so the animation is started before the offer opens.
        FuelStoreItems[0].Bought += _ => OfferMore();
    }

    /// <summary>With a full tank, the first cards sell nothing.</summary>
    public override Element Entry => FuelButtons.FirstOrDefault(button => button.Usable) ?? FuelStoreItems[0].ClaimButton;

    public FuelGauge UserFuel { get; }

    public IReadOnlyList<FuelStoreItem> FuelStoreItems { get; }

    public IReadOnlyList<FuelCapacityItem> FuelCapacityItems { get; }

    private IEnumerable<Pressable> FuelButtons => [.. FuelStoreItems.Select(card => card.ClaimButton), .. FuelCapacityItems.Select(card => card.ClaimButton)];

    /// <summary>Updates prices and tanks.</summary>
    public override void InitPanel()
    {
        // Brings the cards up to date at once, instead of at their own next look up to 30 frames
        // later.
        foreach (var card in FuelStoreItems) card.Refresh();
        foreach (var card in FuelCapacityItems) card.Refresh();
    }

    protected override void OnFrame()
    {
        // The divisor is at least 1, because the capacity can still be 0 right after the login and
        // the division would then give no usable level.
        if (Clock.Frame % 30 == 0) m_Level.Value = OnlineServicePF.Fuel.CurrentFuel / (float)Math.Max(1, OnlineServicePF.Fuel.FuelCapacity);
    }

    protected override void OnArrange()
    {
        // Three columns share the width left by two edges and two gaps. At a width of 1596 that is
        // (1596 - 64 - 32) / 3 = 500 per card, and at a height of 824 each row gets (824 - 132 -
        // 60 - 32) / 2 = 300.
        var size = new Vector2((Width - 2 * Edge - 2 * Gap) / 3, (Height - FirstRow - TitleHeight - Edge) / 2);
        var secondRow = FirstRow + size.Y + TitleHeight;
        Place(FuelStoreItems, FirstRow);
        Place(FuelCapacityItems, secondRow);
        m_Level.Size = m_Level.Size with { X = Width - 540 };
        (m_TankTitle.Position, m_TankTitle.Size) = (new Vector2(Edge, -(secondRow - TitleHeight)), new Vector2(900, TitleHeight));

        void Place(IReadOnlyList<FuelItem> cards, float top)
        {
            // Positions are card centers, measured from the top left with y falling downwards.
            // With cards 500 wide the centers lie at 282, 798 and 1314, and the last card ends at
            // 1564, one edge before 1596.
            for (var i = 0; i < cards.Count; i++)
                (cards[i].Size, cards[i].Position) = (size, new Vector2(Edge + i * (size.X + Gap) + size.X / 2, -top - size.Y / 2));
        }
    }

    /// <summary>Not if the fuel came so late that the player is buying something else by now.</summary>
    private static void OfferMore()
    {
        if (IngarageUI.Instance is { } ui && ui.IsShopAt(ShopTabType.Consumable)) ui.SpecialFuelOfferPanel.OfferMore();
    }
}
