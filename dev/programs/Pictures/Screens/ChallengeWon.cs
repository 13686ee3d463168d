/*
 * Waits in a challenge race until it is finished, then five seconds more for what follows.
 */
namespace Duneshift.Pictures;

public sealed class ChallengeWon : RaceScreens
{
    protected override void Describe() => RaceContext.Choose(RaceKind.Challenge);

    protected override void Drive(Player player)
    {
        player.Step("reach the finish");
        player.WaitUntil(() => Race.RaceState == EnRaceState.PostFinished, 90);
        player.Wait(5);
    }
}
