using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Paint cars, all paint jobs of the career together.</summary>
public sealed class TotalPaintCountMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerPaintCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnVehiclePainted() => CheckWinCondition();
}
