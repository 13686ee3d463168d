/*
 * A card that sells one tank upgrade for diamonds, chosen by its index in the fuel settings. Fill
 * shows the upgrade, and a click passes its price and the purchase request to Sell.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Sells a larger tank.</summary>
public sealed class FuelCapacityItem : FuelItem
{
    private readonly int m_Index;

    /// <param name="index">The index of the larger tank. The card stays empty if there are fewer.</param>
    public FuelCapacityItem(int index) : base(new PriceKey { IsInDiamonds = true, FontSize = TextSize.Balance }) =>
        (m_Index, Sign) = (index, Icons.Tank);

    protected override string Kind => "ID_BiggerTank";

    /// <summary>
    /// Looked up at each use, so the card follows the current settings; null if the index is out of
    /// range.
    /// </summary>
    private FuelCapacityUpgrade? Upgrade => OnlineServicePF.FuelStoreSettings.CapacityUpgrades.ElementAtOrDefault(m_Index);

    protected override void Fill()
    {
        if (Upgrade is not { } upgrade)
        {
            Alpha = 0;
            Reachable = false;
            return;
        }

        TitleText = $"+{upgrade.Capacity}";
        // Shows the total after buying: a tank of 10 with an upgrade of 5 gives 15, under the
        // title +5.
        InfoText = Localization.Localize("ID_TankHolds", GuiLocalize.CaseType.AllUpper).Fill(OnlineServicePF.Fuel.FuelCapacity + upgrade.Capacity);
        ((PriceKey)ClaimButton).Price = upgrade.PriceDiamond;
    }

    protected override void OnClaimClicked()
    {
        // The request names the upgrade by index, so the list's order must match the services'.
        if (Upgrade is { } upgrade)
            Sell($"fuel_Capacity_{upgrade.Capacity}", upgrade.PriceDiamond,
                (bought, failed) => OnlineServicePF.BuyFuel(BuyFuelType.Capacity, m_Index, bought, failed));
    }
}
