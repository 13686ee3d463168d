/*
 * Checks that buying and using power-ups leaves the same coins and counts in the game and at the
 * services, even when a connection fails in between. Each test drives the static OnlineServicePF
 * against its own RunningServices. Answers arrive only while the host steps, so every request is
 * followed by enough frames before anything is compared.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Backend;

public sealed class PowerUpTests
{
    [Fact]
    public void Power_ups_are_paid_counted_and_used_up()
    {
        using var services = new RunningServices();
        services.LogIn();
        Assert.Equal([true, true, false], new[] { Buy(PowerUpType.SuperSpeed), Buy(PowerUpType.SuperNitro), BuyBundle("speed10") });
        Assert.Equal((500 - 150 - 100, 1, 1), (OnlineServicePF.Coins, Owned(PowerUpType.SuperSpeed), Owned(PowerUpType.SuperNitro)));

        // The use is reported while nothing can be reached, so it has to be kept and sent again
        // within the 300 frames after the connection is back. The restart and login below then
        // show that the services counted it too.
        services.Reachable = false;
        OnlineServicePF.ConsumePowerUps([PowerUpType.SuperNitro]);
        services.Host.Step(2);
        services.Reachable = true;
        services.Host.Step(300);
        Assert.Equal((1, 0), (Owned(PowerUpType.SuperSpeed), Owned(PowerUpType.SuperNitro)));
        services.StartGame();
        services.LogIn();
        Assert.Equal((1, 0), (Owned(PowerUpType.SuperSpeed), Owned(PowerUpType.SuperNitro)));

        bool Buy(PowerUpType type) => Wait(answer => OnlineServicePF.BuyPowerUp(type, answer));

        bool BuyBundle(string id) => Wait(answer => OnlineServicePF.BuyPowerUpBundle(id, answer));

        bool Wait(Action<Action<bool>> buy)
        {
            // Stays null until the answer comes, so a purchase without an answer within three
            // frames fails at Value instead of passing as a refusal.
            bool? isBought = null;
            buy(answer => isBought = answer);
            services.Host.Step(3);
            return isBought!.Value;
        }
    }

    [Fact]
    public void A_power_up_whose_answer_got_lost_is_there_and_need_not_be_bought_again()
    {
        using var services = new RunningServices();
        services.LogIn();
        services.LosesAnswers = true;
        var button = OnlineServicePF.PowerUpsBuyViewModel.SuperNitro;
        for (var press = 0; press < 2; press++) Assert.True(button.TryChangeState(out _));
        services.Host.Step(3);
        Assert.Equal(PowerUpButtonState.NeedBuy, button.State);
        services.LosesAnswers = false;
        services.Host.Step(300);
        Assert.True(button.TryChangeState(out _));
        services.Host.Step(3);
        // 500 - 100 = 400: the purchase whose answer was lost was paid once, and the later press
        // selects the owned piece instead of buying another.
        Assert.Equal((PowerUpButtonState.Selected, 400, 1), (button.State, OnlineServicePF.Coins, Owned(PowerUpType.SuperNitro)));
    }

    private static int Owned(PowerUpType type) => OnlineServicePF.PowerUpInventory.GetOwnedPowerUpCount(type);
}
