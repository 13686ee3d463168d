/*
 * Finishes a race and waits for the money display, then empties the tank before it clicks retry,
 * since the question depends on the fuel.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Pictures;

/// <summary>The question before a race without fuel.</summary>
public sealed class OutOfFuel : RaceScreens
{
    protected override void Drive(Player player)
    {
        Race.FinishGame();
        player.WaitUntil(() => Screen.Money.Shown);
        player.Wait(3);
        OnlineServicePF.Fuel.UpdateFuelLocally(0);
        Screen.SinglePanel.RetryButton.Click();
        player.Wait(0.6f);
    }
}
