using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Try the dealer's cars, all test drives of the career together.</summary>
public sealed class TotalTestDrivesMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public override int GetStatValue() => OnlineServicePF.CareerTestDriveCount;

    public override int GetStatRequiredValue() => NeededAmount;

    public override void OnTestDriveFinished() => CheckWinCondition();
}
