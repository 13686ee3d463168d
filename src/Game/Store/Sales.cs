using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

public static class Sales
{
    /// <summary>Whether the player is online. If not, shows a notice.</summary>
    public static bool CheckOnline(this ISalesFloor floor)
    {
        if (OnlineServicePF.IsLoggedIn()) return true;
        floor.Tell("ID_YouMustBeOnline");
        return false;
    }

    /// <summary>Asks whether the player wants something for its price, or offers the money that is missing for it.</summary>
    /// <param name="coins">Its price, unless it costs diamonds.</param>
    /// <param name="pay">Comes after a Yes, when the question may have stood open for a while.</param>
    /// <returns>What would be left; below 0 it is the amount missing.</returns>
    public static int Offer(
        this ISalesFloor floor, int coins, int diamonds, Action pay, string question = "ID_DoYouWantoBuyFor", string title = "ID_Buy")
    {
        var (inDiamonds, price) = diamonds > 0 ? (true, diamonds) : (false, coins);
        if (Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(coins, diamonds, out var left))
            floor.AskToPay(question, price, inDiamonds, pay, title);
        else floor.NotEnoughVirtualCurrencyOffer(inDiamonds, price);
        return left;
    }
}
