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
        GameManager.Instance!.FakeOpponentCar!.Object.Add<Pilot>().Gap = -40;
        // The driver may be stuck behind a lorry for most of the way.
        player.WaitUntil(() => GameManager.Instance!.RaceState == EnRaceState.PostFinished, 240);
        player.Wait(1.45f);
        player.Draw(3);
    }
}
