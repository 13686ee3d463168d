using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Sound the horn in a race.</summary>
public sealed class UseHornMission : MissionLevel
{
    public override void OnGameUpdate(float deltaTime)
    {
        if (GameManager.Instance?.UserCar?.IsHorn == true) Complete();
    }
}
