/*
 * Chooses a challenge race at level index 4 and lets twelve seconds of it pass.
 */
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class ChallengeRace : RaceScreens
{
    protected override void Describe()
    {
        RaceContext.Choose(RaceKind.Challenge);
        GameManager.CurrentChallengeModeLevelIndex = 4;
    }

    protected override void Drive(Player player) => player.Wait(12);
}
