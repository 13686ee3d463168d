using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

public static class Sales
{
    /// <summary>Asks the player to confirm a price, or offers packs with the missing money.</summary>
    /// <param name="thing">What is sold, as the player knows it.</param>
    /// <param name="coins">The price in coins; ignored if there is one in diamonds.</param>
    /// <param name="pay">Called if the player confirms. That may be after a while, so check the conditions again.</param>
    /// <returns>The balance after the purchase; negative if the player can't afford it.</returns>
    public static int Offer(
        this ISalesFloor floor, string thing, int coins, int diamonds, Action pay, string question = "ID_DoYouWantoBuyFor")
    {
        var (inDiamonds, price) = diamonds > 0 ? (true, diamonds) : (false, coins);
        if (Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(coins, diamonds, out var left))
            floor.AskToPay(thing, question, price, inDiamonds, pay);
        else floor.NotEnoughVirtualCurrencyOffer(inDiamonds, price);
        return left;
    }
}
