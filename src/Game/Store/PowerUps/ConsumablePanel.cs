/*
 * Sets two power-up cards in a column on the left and the fuel panel beside them. InitPanel fills
 * them all. While enabled, the panel also listens to the inventory and refills the cards on each
 * change, so that owned counts stay right after purchases.
 */
using System.ComponentModel;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The store's page for power-ups and fuel.</summary>
public sealed class ConsumablePanel : ShopTypePanel
{
    private const float BoostWidth = 420;
    private const float Gap = 16;

    private readonly ConsumableItem[] m_Items;

    public ConsumablePanel()
    {
        Children =
        [
            .. m_Items =
            [
                new ConsumableItem(PowerUpType.SuperSpeed, Icons.Speed, Palette.Chalk) { Dock = Anchor.TopLeft },
                new ConsumableItem(PowerUpType.SuperNitro, Icons.Nitro, Palette.Cyan) { Dock = Anchor.BottomLeft },
            ],
            FuelPanel = new FuelPanel { Margin = new Edges(BoostWidth + Gap, 0, 0, 0), Shown = true },
        ];
    }

    public FuelPanel FuelPanel { get; }

    public IReadOnlyList<ConsumableItem> Items => m_Items;

    public override Element? Entry => FuelPanel.Entry;

    public override void InitPanel()
    {
        foreach (var item in m_Items) item.Fill();
        FuelPanel.InitPanel();
    }

    protected override void OnEnabled()
    {
        // Changes made while the panel was disabled went unheard, so everything is filled anew.
        InitPanel();
        OnlineServicePF.PowerUpInventory.PropertyChanged += OnCountChanged;
    }

    protected override void OnDisabled() => OnlineServicePF.PowerUpInventory.PropertyChanged -= OnCountChanged;

    protected override void OnArrange()
    {
        // Two cards and one gap share the height: 616 gives (616 - 16) / 2 = 300 for each.
        foreach (var item in m_Items) item.Size = new Vector2(BoostWidth, (Height - Gap) / 2);
    }

    private void OnCountChanged(object? sender, PropertyChangedEventArgs change)
    {
        foreach (var item in m_Items) item.Fill();
    }
}
