/*
 * Checks the career's top speed on loading and the current game's on each update, so an earlier
 * record completes the level at once.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Be faster than a speed once.</summary>
public sealed class MaximumSpeedMission : MissionLevel
{
    public int NeededMaximumSpeed => Whole();

    public override string Description => Describe("Description", Marked(Utility.LocalizeSpeed(NeededMaximumSpeed)));

    public override void OnGameUpdate(float deltaTime) => Check(GameManager.Instance?.CurrentMaxSpeedKmh ?? 0);

    public override void OnMissionLoaded() => Check(OnlineServicePF.CareerMaxSpeedKmh);

    private void Check(int speedKmh)
    {
        // The goal itself isn't enough: 200 needs at least 201.
        if (speedKmh > NeededMaximumSpeed) Complete();
    }
}
