namespace Duneshift.Game.Progression;

/// <summary>Try one of the dealer's cars.</summary>
public sealed class TestDriveMission : MissionLevel
{
    public override void OnTestDriveFinished() => Complete();
}
