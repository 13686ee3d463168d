using Duneshift.Game.Backend;

namespace Duneshift.Game.Garage;

/// <summary>Asks for a rating when the player has done well lately: until there is one, and not for ever.</summary>
public sealed class RateusManager : Manager<RateusManager>
{
    private const int CoinsBetweenPrompts = 5000;
    private const int MostPrompts = 3;

    private int m_LastRatingCoins;
    private Action? m_UICallback;

    /// <summary>What opens the dialog, for as long as there is one.</summary>
    public void SetUICallback(Action? uiCallback) => m_UICallback = uiCallback;

    /// <summary>The player has given one.</summary>
    public static void OnRated() => Registry.RatingsAskedCount = MostPrompts;

    /// <summary>True when the dialog has opened.</summary>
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
