/*
 * Rechecks the goal after each upgrade against the career total in OnlineServicePF, so the level
 * itself keeps no count of upgrades.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Upgrade cars, all upgrades of the career together.</summary>
public sealed class TotalUpgradeCountMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerUpgradeCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnVehicleUpgraded() => CheckWinCondition();
}
