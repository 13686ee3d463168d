using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Changed prices in the tables.</summary>
public sealed class SaleStoryTests() : DealerStory(MakeSale())
{
    [Fact]
    public void Everything_for_a_car_costs_what_its_key_shows()
    {
        OpenGarage();
        Earn();
        var speed = Panel.UpgradePanel.UpgradeItems[0];
        Assert.Equal(50, Pay(speed.Button, isAsked: false));
        Assert.False(speed.HasNext);

        Click(Panel.PaintTabButton);
        Wait(0.5f);
        Click(Panel.PaintPanel.Items.First(paint => !paint.Owned));
        Wait(0.5f);
        Assert.Equal(40, Pay(Panel.PaintPanel.BuyButton));

        OpenDealer();
        ChooseCar("G6");
        var (coins, price) = (OnlineServicePF.Coins, MainButton.Price);
        Buy();
        Assert.Equal((3000, coins - 3000), (price, OnlineServicePF.Coins));
    }

    /// <returns>The price that was shown and paid.</returns>
    private int Pay(PriceKey key, bool isAsked = true)
    {
        var (coins, price) = (OnlineServicePF.Coins, key.Price!.Value);
        Click(key);
        Wait(0.5f);
        if (isAsked) Click(Ui.ApprovePanel.YesButton);
        Wait(5);
        Assert.Equal(coins - price, OnlineServicePF.Coins);
        return price;
    }

    private static string MakeSale()
    {
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "sale")).FullName;
        foreach (var table in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "catalogues")))
            File.Copy(table, Path.Combine(folder, Path.GetFileName(table)), overwrite: true);
        File.WriteAllText(Path.Combine(folder, "stores.json"), """
            {
              "StoreDefault": [
                {"ItemId": "Prius", "Prices": {}, "CustomData": {"PPRICE": 40, "UPPRICE": 50, "MAXUPGRADES": 1}},
                {"ItemId": "G6", "Prices": {"CO": 3000}}
              ]
            }
            """);
        return folder;
    }
}
