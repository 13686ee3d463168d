using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

/// <summary>
/// Sells a new look for a car, for coins or for one advert. The look that the car has already costs nothing, so a wish that
/// comes twice is paid once.
/// </summary>
/// <param name="counter">The statistic with the number of such changes.</param>
/// <param name="advert">The reason for which clients show the advert.</param>
internal abstract class CarLook(string counter, string advert) : UntypedFunction
{
    public sealed override bool TakesEffectOnce => true;

    public sealed override object Standing(Call call) => new Dictionary<string, object>
    {
        [counter] = call.Player.Statistics[counter],
        ["Balance"] = call.Player.Wallet.Coins,
        ["VirtualCurrency"] = Currency.Coins,
        ["SpentCO"] = call.Player.Wallet.SpentCoins,
        ["RewardedAdCounters"] = WatchedAdverts.Of(call.Player),
    };

    /// <summary>Takes the price and counts the change.</summary>
    /// <returns>What the client learns of it beside <see cref="Standing"/>.</returns>
    protected object Sell(Call call, PaymentType payment, int price, string reason)
    {
        var player = call.Player;
        player.Statistics.Add(counter, 1);
        if (payment == PaymentType.RewardedAd)
        {
            WatchedAdverts.Change(player, watched => watched.For(advert).Spend(1));
            return Unchanged;
        }

        player.Wallet.Spend(Currency.Coins, price, reason);
        return new { BalanceChange = -price };
    }

    protected static object Unchanged { get; } = new { BalanceChange = 0 };
}
