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

    /// <summary>
    /// Takes over what the player has now. Every answer to a request that takes effect once tells it; services of an earlier version
    /// tell only a part, so that the inventory has to follow.
    /// </summary>
    internal static void TakeBalances(Balances now)
    {
        if (now is { CO: { } coins, DI: { } diamonds }) (Coins, Diamonds) = (coins, diamonds);
        else if (now is not GetUserInventoryReply) ClearDoubt();
        if (now.FUEL is { } fuel) Fuel.Parse(fuel);
        if (now.RewardedAdCounters is { } videos) RewardedAdCountersModel.Parse(videos);

        var (spentCoins, spentDiamonds) = (now.SpentCO - CareerSpentCoins ?? 0, now.SpentDI - CareerSpentDiamonds ?? 0);
        CareerSpentCoins += spentCoins;
        CareerSpentDiamonds += spentDiamonds;
        var (paints, skins, upgrades) =
            (now.PaintCount - CareerPaintCount ?? 0, now.SkinCount - CareerSkinCount ?? 0, now.UpgradeCount - CareerUpgradeCount ?? 0);
        CareerPaintCount += paints;
        CareerSkinCount += skins;
        CareerUpgradeCount += upgrades;
        // The first answers after a login tell what was done before it.
        if (!IsWelcomeDataReceived) return;
        if (spentCoins != 0) CareerSpentCoinsUpdated?.Invoke(spentCoins);
        if (spentDiamonds != 0) CareerSpentDiamondsUpdated?.Invoke(spentDiamonds);
        for (; paints > 0; paints--) VehiclePainted?.Invoke();
        for (; skins > 0; skins--) VehicleSkinned?.Invoke();
        for (; upgrades > 0; upgrades--) VehicleUpgraded?.Invoke();
    }

    /// <summary>Takes over what a reward has brought that is no money.</summary>
    internal static void ParseRewardClaimResult(RewardClaimResult rewardClaimResult)
    {
        HandleInventoryResponse(rewardClaimResult.NewInventory, null);
        TriggerInventoryUpdated();
    }
}
