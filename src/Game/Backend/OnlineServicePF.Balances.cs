namespace Duneshift.Game.Backend;

/// <summary>The player's money. The services alone reckon it; the game shows what they tell.</summary>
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
        if (now is not { CO: { } coins, DI: { } diamonds, SpentCO: { } spentCoins, SpentDI: { } spentDiamonds, FUEL: { } fuel })
        {
            // Services of an earlier version tell only a part of it.
            ClearDoubt();
            return;
        }

        (Coins, Diamonds) = (coins, diamonds);
        Fuel.Parse(fuel);
        var (moreCoins, moreDiamonds) = (spentCoins - CareerSpentCoins, spentDiamonds - CareerSpentDiamonds);
        (CareerSpentCoins, CareerSpentDiamonds) = (spentCoins, spentDiamonds);
        if (moreCoins != 0) CareerSpentCoinsUpdated?.Invoke(moreCoins);
        if (moreDiamonds != 0) CareerSpentDiamondsUpdated?.Invoke(moreDiamonds);
    }
}
