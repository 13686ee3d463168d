/*
 * Compares the number of owned cars with the goal on loading, through the base class, and again
 * when the inventory changes.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Own cars.</summary>
public sealed class OwnCarMission : SimpleStatTrackingMission
{
    public int NeededCarsOwned => Whole();

    public override int GetStatValue() => OnlineServicePF.OwnedCars.Count;

    public override int GetStatRequiredValue() => NeededCarsOwned;

    public override void OnInventoryUpdated() => CheckWinCondition();
}
