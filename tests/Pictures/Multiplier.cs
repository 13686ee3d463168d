/*
 * Pictures the multiplier panel 0.96 s after its gas goes down. The reward is declined first, and
 * the race must reach PostFinished before the single player's panel is closed and this one is
 * filled and used.
 */
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class Multiplier : RaceScreens
{
    public override void Play(Player player)
    {
        StartRace(player);
        Crash(player);
        Click(player, Screen.RewardPanel.CancelButton);
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.PostFinished);
        Screen.SinglePanel.ClosePanel();
        Screen.MultiplierPanel.UpdatePanel(true, 640);
        player.Wait(0.4f);
        Screen.MultiplierPanel.OnGasDown();
        player.Wait(0.96f);
    }
}
