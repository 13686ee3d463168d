using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class ChallengeRace : RaceScreens
{
    protected override void Describe()
    {
        GameManager.SinglePlayerMode = EnSinglePlayerMode.Challenge;
        GameManager.CurrentChallengeModeLevelIndex = 4;
    }

    protected override void Drive(Player player) => player.Wait(12);
}
