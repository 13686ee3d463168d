/*
 * Finishes the race, closes the single result panel in favour of the multiplier panel with 640,
 * and leaves its gas down for a moment.
 */
namespace Duneshift.Pictures;

public sealed class Multiplier : RaceScreens
{
    protected override void Drive(Player player)
    {
        Race.FinishGame();
        player.WaitUntil(() => Race.RaceState == EnRaceState.PostFinished);
        Screen.SinglePanel.ClosePanel();
        Screen.MultiplierPanel.UpdatePanel(true, 640);
        player.Wait(0.4f);
        Screen.MultiplierPanel.OnGasDown();
        player.Wait(0.96f);
    }
}
