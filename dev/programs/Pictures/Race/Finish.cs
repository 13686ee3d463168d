using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The winner slides to a halt behind the line.</summary>
public class Finish : RacePicture
{
    protected virtual float SecondsAfterLine => 1.2f;

    protected override void Describe()
    {
        RaceContext.Choose(RaceKind.Challenge);
        // An empty road, so that the car finishes at high speed.
        GameManager.SpeedTest = true;
    }

    protected override void Drive(Player player)
    {
        player.Step("reach the line");
        player.WaitUntil(() => Race.RaceState == EnRaceState.Finished, 120);
        player.Wait(SecondsAfterLine);
    }
}
