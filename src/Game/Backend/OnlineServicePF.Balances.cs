namespace Duneshift.Game.Backend;

/// <summary>What the player has. The services alone reckon it; the game shows what they tell.</summary>
public static partial class OnlineServicePF
{
    private static int m_Coins;
    private static int m_Diamonds;

    /// <summary>There are more or fewer coins or diamonds than before.</summary>
    public static event Action? BalanceChanged;

    /// <summary>The device keeps the last known balance for when nobody is logged in.</summary>
    public static int Coins
    {
        get => m_Coins;
        set
        {
            Registry.Money = m_Coins = value;
            BalanceChanged?.Invoke();
        }
    }

    public static int Diamonds
    {
        get => m_Diamonds;
        set
        {
            Registry.Diamonds = m_Diamonds = value;
            BalanceChanged?.Invoke();
        }
    }

    /// <summary>Takes over what the player has now; every answer to a request that takes effect once tells it.</summary>
    internal static void TakeBalances(Balances now)
    {
        if (now is not
            {
                CO: { } coins, DI: { } diamonds, SpentCO: { } spentCoins, SpentDI: { } spentDiamonds, FUEL: { } fuel, RewardedAdCounters: { } videos,
                PaintCount: { } paints, SkinCount: { } skins, UpgradeCount: { } upgrades,
            })
        {
            // Services of an earlier version tell only a part of it.
            if (now is not GetUserInventoryReply) ClearDoubt();
            return;
        }

        (Coins, Diamonds) = (coins, diamonds);
        Fuel.Parse(fuel);
        RewardedAdCountersModel.Parse(videos);
        var before = (SpentCO: CareerSpentCoins, SpentDI: CareerSpentDiamonds, Paints: CareerPaintCount, Skins: CareerSkinCount, Upgrades: CareerUpgradeCount);
        (CareerSpentCoins, CareerSpentDiamonds) = (spentCoins, spentDiamonds);
        (CareerPaintCount, CareerSkinCount, CareerUpgradeCount) = (paints, skins, upgrades);
        // The first answers after a login tell what was done before it.
        if (!IsWelcomeDataReceived) return;
        if (spentCoins != before.SpentCO) CareerSpentCoinsUpdated?.Invoke(spentCoins - before.SpentCO);
        if (spentDiamonds != before.SpentDI) CareerSpentDiamondsUpdated?.Invoke(spentDiamonds - before.SpentDI);
        for (var paint = before.Paints; paint < paints; paint++) VehiclePainted?.Invoke();
        for (var skin = before.Skins; skin < skins; skin++) VehicleSkinned?.Invoke();
        for (var upgrade = before.Upgrades; upgrade < upgrades; upgrade++) VehicleUpgraded?.Invoke();
    }

    /// <summary>Takes over what a reward has brought that is no money.</summary>
    internal static void ParseRewardClaimResult(RewardClaimResult rewardClaimResult)
    {
        HandleInventoryResponse(rewardClaimResult.NewInventory, null);
        TriggerInventoryUpdated();
    }
}
