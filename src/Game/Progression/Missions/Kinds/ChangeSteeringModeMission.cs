namespace Duneshift.Game.Progression;

/// <summary>Choose another way to steer.</summary>
public sealed class ChangeSteeringModeMission : MissionLevel
{
    public override void OnSteeringModeChanged(SteeringMode steeringMode) => Complete();
}
