/*
 * Lets the opponent win by moving its car close to the finish, then waits for the end of the race.
 */
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The opponent was first; a video would bring the stake back.</summary>
public sealed class DuelLost : DuelRace
{
    protected override void Race(Player player)
    {
        player.Step("lose");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, FakeOpponentCar: not null });
        player.Wait(10);
        var race = GameManager.Instance!;
        // The car is set 100 units before the line, measured along z.
        race.FakeOpponentCar!.Position = race.FinishLine!.Position - new Vector3(0, 0, 100);
        player.WaitUntil(() => race.RaceState == EnRaceState.PostFinished);
        player.Wait(4);
        player.Draw(3);
    }
}
