using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Put skins on cars, all of the career together.</summary>
public sealed class TotalSkinCountMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerSkinCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnVehicleSkinned() => CheckWinCondition();
}
