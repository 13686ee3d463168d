namespace Duneshift.Game.Store;

/// <summary>The interface of a scene in which something is sold.</summary>
public interface ISalesFloor
{
    /// <summary>Asks whether the player wants to pay for something.</summary>
    /// <param name="question">The key of a text with places for the currency's sign and the price.</param>
    /// <param name="price">In coins or diamonds.</param>
    /// <param name="inDiamonds">Which of the two.</param>
    /// <param name="pay">Comes after a Yes.</param>
    /// <param name="title">The key of the question's heading.</param>
    void AskToPay(string question, int price, bool inDiamonds, Action pay, string title);

    /// <summary>Says that coins or diamonds are missing for something, and offers packs that are enough.</summary>
    /// <param name="diamond">Whether it is to be paid in diamonds.</param>
    /// <param name="amount">Its price.</param>
    void NotEnoughVirtualCurrencyOffer(bool diamond, int amount);

    /// <summary>Shows a notice for a moment.</summary>
    /// <param name="key">The key of its text.</param>
    void Tell(string key);
}
