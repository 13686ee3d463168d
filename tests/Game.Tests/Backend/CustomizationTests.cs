using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Tests.Backend;

/// <summary>What the client makes of paint, skins, upgrades and gear, with real services behind it.</summary>
public sealed class CustomizationTests : IDisposable
{
    private const OnlineServicePF.BuyItemPaymentType Money = OnlineServicePF.BuyItemPaymentType.Currency;
    private const string Car = "Prius";

    private readonly RunningServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Gear_that_was_bought_is_worn()
    {
        m_Services.LogIn();
        OnlineServicePF.SetCurrency("CO", 100_000);
        OnlineServicePF.BuyCharacterCustomization(1, CustomizationType.Helmet, Money);
        OnlineServicePF.BuyCharacterCustomization(1, CustomizationType.Gloves, Money);
        m_Services.Host.Step(10);
        var gear = OnlineServicePF.GetCharacterCustomizationViewModel();
        Assert.Equal((1, 1, 0), (gear.EquippedHelmet, gear.EquippedGlove, gear.EquippedSuit));
    }

    [Fact]
    public void Each_upgrade_costs_what_the_player_saw()
    {
        m_Services.LogIn();
        Assert.Equal(500, OnlineServicePF.Coins);
        var diamonds = 0;
        var price = UpgradeManager.GetUpgradePrice(Car, UpgradeManager.EnUpgradeType.Speed, ref diamonds);
        OnlineServicePF.UpgradeVehicle(Car, UpgradeManager.EnUpgradeType.Speed, Money);
        m_Services.Host.Step(5);
        Assert.Equal(500 - price, OnlineServicePF.Coins);
        Assert.Equal(1, OnlineServicePF.GetOwnedVehicle(Car)!.LevelSpeed);
    }
}
