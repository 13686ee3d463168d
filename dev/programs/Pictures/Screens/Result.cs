/*
 * Crashes the car, cancels the reward panel by a click and waits until the payout has had time to
 * run.
 */
namespace Duneshift.Pictures;

public sealed class Result : RaceScreens
{
    protected override void Drive(Player player)
    {
        DriveAndCrash(player);
        Click(player, Screen.RewardPanel.CancelButton);
        player.Step("wait for the payout");
        player.WaitUntil(() => Race.RaceState == EnRaceState.PostFinished);
        player.Wait(6);
    }
}
