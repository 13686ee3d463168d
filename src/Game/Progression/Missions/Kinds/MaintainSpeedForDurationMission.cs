/*
 * Adds each update's time to the progress while the user's car is faster than the minimum; slower
 * stretches pause the count without resetting it.
 */
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Be fast for a while, in any number of races.</summary>
public sealed class MaintainSpeedForDurationMission : MissionLevel
{
    public float DurationNeeded => Number();

    public float MinimumSpeedKmh => Number();

    public override string Description =>
        Describe("Description", Marked(DurationNeeded), Marked(Utility.LocalizeSpeed(MinimumSpeedKmh)));

    public override UIMissionBarData GetBarData() =>
        new((int)MathF.Round(DurationNeeded), (int)MathF.Round(Progress * DurationNeeded));

    public override void OnGameUpdate(float deltaTime)
    {
        // Without a game or car the comparison with null is false. With 20 needed seconds, an
        // update of 0.05 adds 0.0025.
        if (GameManager.Instance?.UserCar?.ForwardSpeedKmh > MinimumSpeedKmh)
            MissionInterface.UpdateProgress(Progress + deltaTime / DurationNeeded);
    }
}
