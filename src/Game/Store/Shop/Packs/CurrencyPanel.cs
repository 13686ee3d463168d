/*
 * Shows the standard packs of one currency as cards in a grid of three columns. The constructor
 * picks the packs once and creates a card for each, so Items and m_Packs share their indices.
 * FillStore joins them again with current prices and bonuses, both when the page is enabled and
 * when the shop reports a change.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>The packs of one currency.</summary>
public abstract class CurrencyPanel : ShopTypePanel
{
    private const float Gap = 16;
    private const int Columns = 3;

    private readonly List<IapItem> m_Packs;
    private readonly Func<IapItem, int> m_AmountOf;

    /// <param name="amountOf">Returns the amount of the currency in a pack.</param>
    /// <param name="create">Creates a card.</param>
    protected CurrencyPanel(Func<IapItem, int> amountOf, Func<CurrencyItem> create)
    {
        m_AmountOf = amountOf;
        // The packs have to be loaded before the page is created, since the list isn't read again.
        m_Packs = IAPManager.Instance.IapItems.FindAll(item => item.Type == IAPTypes.StandardOffer && amountOf(item) > 0);
        Items = m_Packs.ConvertAll(_ => create());
        Children = [new Grid { Dock = Anchor.TopLeft, Columns = Columns, Spacing = Gap, Children = Items }];
    }

    public IReadOnlyList<CurrencyItem> Items { get; }

    /// <summary>
    /// Needs at least one pack.
    /// </summary>
    public override Element Entry => Items[0].BuyButton;

    public override void InitPanel() => FillStore();

    /// <summary>Updates the packs with their prices, and the bonus of the larger ones.</summary>
    public void FillStore()
    {
        for (var i = 0; i < Items.Count; i++) Items[i].InitPanel(m_Packs[i], GainOf(m_Packs[i]));
    }

    protected override void OnEnabled()
    {
        InitPanel();
        PracticeShop.Instance.Changed += FillStore;
    }

    protected override void OnDisabled() => PracticeShop.Instance.Changed -= FillStore;

    protected override void OnArrange()
    {
        // Three columns have two gaps between them, and two rows have one. A width of 1000 gives
        // cards of (1000 - 32) / 3, about 322.7.
        foreach (var item in Items) item.Size = new Vector2((Width - (Columns - 1) * Gap) / Columns, (Height - Gap) / 2);
    }

    private int GainOf(IapItem pack)
    {
        var (first, shop) = (m_Packs[0], PracticeShop.Instance);
        // Without both prices there is nothing to compare, so no bonus is shown.
        if (shop.Find(first.IapId) is not { } small || shop.Find(pack.IapId) is not { } price) return 0;
        // Compares the amount per unit of money with that of the first pack. If that has 100 for 1
        // and this one 600 for 5, the ratio is 120 / 100, a bonus of 20.
        return (int)Math.Round((m_AmountOf(pack) / price.LocalizedPrice / (m_AmountOf(first) / small.LocalizedPrice) - 1) * 100);
    }
}
