using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Use nitro for a while, in any number of races. It doesn't count while braking.</summary>
public sealed class UseNitroMission : MissionLevel
{
    public int NeededSeconds => Whole();

    public override string Description =>
        Describe(NeededSeconds < 2 ? "Description" : "_NeededSeconds_Description", Marked(NeededSeconds));

    public override UIMissionBarData GetBarData() => new(NeededSeconds, (int)MathF.Round(Progress * NeededSeconds));

    public override void OnGameUpdate(float deltaTime)
    {
        if (GameManager.Instance?.UserCar is { NitroValue: > 0, NitroInput: > 0, BrakeInput: <= 0 })
            MissionInterface.UpdateProgress(Progress + deltaTime / NeededSeconds);
    }
}
