/*
 * Checks how the gold and diamond balances in the top panel catch up with OnlineServicePF while
 * coins fly towards them. Each test builds a TestGarage, and most then set the backend balance
 * directly, start flights with Ui.Animate and let time pass before they read what is shown. Ui
 * looks up IngarageUI.Instance on each access, so a garage has to exist before it is used.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

public sealed class CoinFlightTests
{
    private static IngarageUI Ui => IngarageUI.Instance!;

    [Theory]
    [InlineData(3, new[] { 0, 1, 2, 3 })]
    [InlineData(12, new[] { 0, 2, 4, 6, 8, 12 })]
    public void The_balance_grows_with_every_coin_that_lands(int amount, int[] steps)
    {
        var garage = new TestGarage("Prius");
        // The backend already holds the full sum when the flight starts, so the shown balance
        // begins at 100 and seen keeps only what has landed: 0, 1, 2, 3 for an amount of 3.
        OnlineServicePF.Coins = 100 + amount;
        Ui.Animate(AnimationCurrencyType.Cash, Ui.CanvasPosition, amount);
        var seen = new List<int>();
        for (var frame = 0; frame < 150; frame++)
        {
            if (seen.Count == 0 || seen[^1] != Ui.TopPanel.UserGold.Value - 100) seen.Add(Ui.TopPanel.UserGold.Value - 100);
            garage.Host.Step();
        }

        Assert.Equal(steps, seen);
    }

    [Fact]
    public void Whatever_is_earned_and_spent_meanwhile_every_balance_ends_on_the_truth()
    {
        var garage = new TestGarage("Prius");
        (OnlineServicePF.Coins, OnlineServicePF.Diamonds) = (1500, 40);
        Ui.Animate(AnimationCurrencyType.Cash, Ui.CanvasPosition, 1000);
        Ui.Animate(AnimationCurrencyType.Diamond, Ui.CanvasPosition, 40);
        garage.Wait(0.5f);
        // Drops the balance to 200, below the 1000 sent off half a second before. The later 700
        // already includes the 500 of the next flight.
        OnlineServicePF.Coins = 200;
        Ui.RefreshGUI();
        garage.Wait(0.2f);
        OnlineServicePF.Coins = 700;
        Ui.Animate(AnimationCurrencyType.Cash, Ui.CanvasPosition, 500);
        garage.Wait(2.5f);
        Assert.Equal((700, 40), (Ui.TopPanel.UserGold.Value, Ui.TopPanel.UserDiamond.Value));
    }

    [Fact]
    public void A_payment_is_counted_down_also_if_another_follows()
    {
        var garage = new TestGarage("Prius");
        OnlineServicePF.Coins = 5000;
        var seen = new List<int>();
        foreach (var left in (int[])[3000, 1200])
        {
            OnlineServicePF.Coins = left;
            for (var i = 0; i < 3; i++)
            {
                garage.Wait(0.1f);
                seen.Add(int.Parse(Ui.TopPanel.UserGold.Children.OfType<Label>().Single().Text, null));
            }
        }

        garage.Wait(0.5f);
        // Six samples compared with their own distinct, descending order: a pause between two of
        // them or a jump upwards fails the test.
        Assert.Equal(seen.Distinct().OrderDescending(), seen);
        Assert.Equal("1200", Ui.TopPanel.UserGold.Children.OfType<Label>().Single().Text);
    }

    [Fact]
    public void Coins_earned_while_the_driver_is_dressed_fly_to_the_balance_on_that_screen()
    {
        _ = new TestGarage("Prius");
        Ui.ChangeScreen(GarageScreen.Customization, ScreenTransition.Push);
        Ui.Animate(AnimationCurrencyType.Cash, Ui.CanvasPosition, 400);
        Assert.Equal((400, 0), (Ui.MainCharacterCustomizationPanel.UserGold.InFlight, Ui.TopPanel.UserGold.InFlight));
    }
}
