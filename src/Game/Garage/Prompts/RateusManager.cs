using Duneshift.Game.Backend;

namespace Duneshift.Game.Garage;

/// <summary>Asks for a rating after good results, until the player has given one or was asked often enough.</summary>
public sealed class RateusManager : Manager<RateusManager>
{
    private const int CoinsBetweenPrompts = 5000;
    private const int MostPrompts = 3;

    private int m_LastRatingCoins;
    private Action? m_UICallback;

    /// <summary>Sets the action that opens the dialog; null if there is none.</summary>
    public void SetUICallback(Action? uiCallback) => m_UICallback = uiCallback;

    /// <summary>Called when the player has given a rating.</summary>
    public static void OnRated() => Registry.RatingsAskedCount = MostPrompts;

    /// <summary>True if the dialog was opened.</summary>
    public bool CheckReviewFlow()
    {
        var coins = Inventory.Instance.Coins;
        if (m_UICallback == null || Registry.RatingsAskedCount >= MostPrompts || coins - m_LastRatingCoins < CoinsBetweenPrompts) return false;
        m_LastRatingCoins = coins;
        Registry.RatingsAskedCount++;
        m_UICallback();
        return true;
    }
}
