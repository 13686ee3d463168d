using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>
/// Sells a new paint or skin for a car, for coins or one advert. The present one costs nothing, so a repeated request is only
/// paid once.
/// </summary>
/// <param name="counter">The statistic with the number of such changes.</param>
/// <param name="advert">The reason for which clients show the advert.</param>
internal abstract class CarLook<TRequest>(string counter, string advert) : ServiceFunction<TRequest, CarLookReply>
    where TRequest : IRequest<CarLookReply>
{
    /// <summary>Takes the price and counts the change.</summary>
    protected CarLookReply Sell(Call call, PaymentType payment, int price, string reason)
    {
        var player = call.Player;
        player.Statistics.Add(counter, 1);
        if (payment == PaymentType.RewardedAd)
        {
            WatchedAdverts.Change(player, watched => watched.For(advert).Spend(1));
            return new CarLookReply();
        }

        player.Wallet.Spend(Currency.Coins, price, reason);
        return new CarLookReply { BalanceChange = -price };
    }
}
