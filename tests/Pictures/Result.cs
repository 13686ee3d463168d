/*
 * Crashes, declines the reward by a click and pictures the screen 5 s after the race has reached
 * PostFinished, which leaves the payout time to show.
 */
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class Result : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        Crash(player);
        Click(player, Screen.RewardPanel.CancelButton);
        player.Step("wait for the payout");
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.PostFinished);
        player.Wait(5);
    }
}
