using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Win without a crash, all races of the career together.</summary>
public sealed class TotalWinNoCrashMission : SimpleStatTrackingMission
{
    public int NeededWins => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerWinWithoutCrash;

    public override int GetStatRequiredValue() => NeededWins;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
