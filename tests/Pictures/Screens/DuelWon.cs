/*
 * Has the player win a duel against the game's own opponent and pictures the moment shortly after
 * PostFinished. A CarefulDriver with nitro drives to the finish, while the loop keeps the opponent
 * from getting there first.
 */
using Duneshift.Driving;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The player was first, and the pot's coins are on their way.</summary>
public sealed class DuelWon : DuelRace
{
    protected override void Race(Player player)
    {
        player.Step("win");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, FakeOpponentCar: not null });
        Scene.Current.Add("Driver").Add<CarefulDriver>().UsesNitro = true;
        // Once a second the opponent is put back to 40 units behind the player, keeping its other
        // coordinates, until the race stops running.
        for (var race = GameManager.Instance!; race.RaceState == EnRaceState.Running; player.Wait(1))
            race.FakeOpponentCar!.Position = race.FakeOpponentCar.Position with { Z = race.UserCar!.Position.Z - 40 };
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.PostFinished);
        player.Wait(1.45f);
        player.Draw(3);
    }
}
