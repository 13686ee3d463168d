using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Win while shifting by hand, all races of the career together.</summary>
public sealed class TotalWinsWithManualGearMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerWinWithManualGearCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
