namespace Duneshift.Game.Backend;

/// <summary>The player's money. Only the services calculate it; the game shows what they report.</summary>
public static partial class OnlineServicePF
{
    private static int m_Coins;
    private static int m_Diamonds;

    /// <summary>Raised when the player's coins or diamonds have changed.</summary>
    public static event Action? BalanceChanged;

    /// <summary>Stores the last known balance on the device, for use without a login.</summary>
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

    /// <summary>For money that the player already has, but that wasn't shown yet.</summary>
    public static void TriggerBalanceChanged() => BalanceChanged?.Invoke();

    /// <summary>
    /// Takes over the player's balances, which come with every answer that may have changed them. Services of an earlier version
    /// report only some; then the inventory is fetched too.
    /// </summary>
    internal static void TakeBalances(Balances now)
    {
        if (now is { CO: { } coins, DI: { } diamonds }) (Coins, Diamonds) = (coins, diamonds);
        else if (now is not GetUserInventoryReply) ReloadInventory();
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
        // The first answers after a login report what happened before it.
        if (!IsWelcomeDataReceived) return;
        if (spentCoins != 0) CareerSpentCoinsUpdated?.Invoke(spentCoins);
        if (spentDiamonds != 0) CareerSpentDiamondsUpdated?.Invoke(spentDiamonds);
        for (; paints > 0; paints--) VehiclePainted?.Invoke();
        for (; skins > 0; skins--) VehicleSkinned?.Invoke();
        for (; upgrades > 0; upgrades--) VehicleUpgraded?.Invoke();
    }

    /// <summary>Takes over everything in a reward except money.</summary>
    internal static void ParseRewardClaimResult(RewardClaimResult rewardClaimResult)
    {
        HandleInventoryResponse(rewardClaimResult.NewInventory, null);
        TriggerInventoryUpdated();
    }
}
