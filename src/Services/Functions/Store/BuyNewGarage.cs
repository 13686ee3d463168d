/*
 * Takes the garage's price in coins and raises the garage counter in the player's statistics by
 * one; the reply's count is added afterwards by Complete.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells room for five more cars.</summary>
internal sealed class BuyNewGarage : ServiceFunction<BuyNewGarageRequest, BuyNewGarageReply>
{
    public override BuyNewGarageReply Answer(Call call, BuyNewGarageRequest wish)
    {
        call.Player.Wallet.Spend(Currency.Coins, call.Tables.Economy.GaragePrice, "Bought a garage");
        call.Player.Statistics.Add(GaragePlaces.Count, 1);
        return new BuyNewGarageReply();
    }

    /// <summary>
    /// Counted anew for each reply: if a second garage was bought since, a repeat of the first
    /// request shows both.
    /// </summary>
    protected override BuyNewGarageReply Complete(Call call, BuyNewGarageRequest wish, BuyNewGarageReply answer) =>
        answer with { OWNED_GARAGE_COUNT = GaragePlaces.CountOf(call.Player) };
}
