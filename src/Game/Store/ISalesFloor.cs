namespace Duneshift.Game.Store;

/// <summary>What a scene must provide so that something can be sold in it.</summary>
public interface ISalesFloor
{
    /// <summary>Whether the player is online. If not, they are told that they have to be.</summary>
    bool CheckOnline();

    /// <summary>Asks whether the player wants to pay for something.</summary>
    /// <param name="thing">What is sold. It heads the question.</param>
    /// <param name="question">The key of a text with places for the currency's sign and the price.</param>
    /// <param name="price">The price in coins or diamonds.</param>
    /// <param name="inDiamonds">Whether the price is in diamonds.</param>
    /// <param name="pay">Called if the player confirms.</param>
    void AskToPay(string thing, string question, int price, bool inDiamonds, Action pay);

    /// <summary>Tells the player that they can't afford something, and offers packs with enough coins or diamonds.</summary>
    /// <param name="diamond">Whether it is to be paid in diamonds.</param>
    /// <param name="amount">Its price.</param>
    void NotEnoughVirtualCurrencyOffer(bool diamond, int amount);

    /// <summary>Shows a notice for a moment.</summary>
    /// <param name="key">The key of its text.</param>
    void Tell(string key);
}
