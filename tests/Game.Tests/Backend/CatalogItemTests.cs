/*
 * Tests how a catalogue item is built from an entry with prices and a JSON text, and how a store
 * row then replaces some of its values. Values that can't be read must not spoil the rest of the
 * item.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

public sealed class CatalogItemTests
{
    [Fact]
    public void A_store_lays_its_prices_and_tuning_over_the_catalogues()
    {
        // The empty and the unreadable gear are skipped, "much" leaves the nitro capacity at 25,
        // and the one price of 70 serves paint, skin and upgrade.
        var item = CatalogItem.CreateFromPlayfabCatalogItem(new CatalogEntry("Comet", "VEHICLE", new() { ["CO"] = 900 },
            """{"PPRICE": "70", "HF": "1.1", "NI": "much", "GEARR": "3.5;;2.0; 1.4 ;x", "NEW": 1}"""));
        Assert.Equal([3.5f, 2, 1.4f], item.GearRatios);
        Assert.Equal((70, 70, 70), (item.PaintPrice, item.SkinPrice, item.UpgradePrice));
        Assert.Equal((1.1f, 25f, true), (item.HandlingFactor, item.NitroCapacity, item.NewVehicle));
        Assert.Equal(0.475f, item.GetNitroScore(2), 0.0001f);

        item.UpdateFromPlayfabStoreItem(new StoreRow("Comet", new() { ["CO"] = 500, ["DI"] = 9 }, new JsonObject { ["HF"] = 1.2 }));
        Assert.Equal((500, 9, 1.2f), (item.Price, item.PriceDiamond, item.HandlingFactor));
        // The row says nothing of gears, so the three from the catalogue stay.
        Assert.Equal(3, item.GearRatios.Count);
    }

    [Fact]
    public void An_item_with_damaged_data_still_has_its_price()
    {
        // The JSON text breaks off, yet the price comes from the entry itself.
        var item = CatalogItem.CreateFromPlayfabCatalogItem(new CatalogEntry("Ticket", "TICKET", new() { ["DI"] = 3 }, "[1"));
        Assert.Equal((CatalogItemClass.Other, 3, 0f), (item.ItemClass, item.PriceDiamond, item.GetTopSpeedScore(0)));
    }
}
