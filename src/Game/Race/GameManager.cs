using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>
/// Runs a race from the loading of its scene to the result: it owns the player's car, the traffic, the road and the
/// rules. Each concern has a file of its own; this one says in which order they work.
/// </summary>
public sealed partial class GameManager : Component
{
    /// <summary>The loaded race, if any.</summary>
    public static GameManager? Instance { get; private set; }

    /// <summary>Seconds since the start; it stands still from the finish on.</summary>
    public static float RaceTime => Instance switch
    {
        null or { RaceState: EnRaceState.Preparing } => 0,
        { IsOver: true } race => race.FinishTime - race.StartTime,
        var race => (float)Clock.Now - race.StartTime,
    };

    /// <summary>The player's car.</summary>
    public GameCar? UserCar { get; private set; }

    /// <summary>The width of the road's lanes.</summary>
    public float LaneWidth { get; private set; } = 1;

    protected override void OnCreated()
    {
        Instance = this;
        RaceState = EnRaceState.Preparing;
    }

    protected override void OnFrame()
    {
        OnlineServicePF.Update();
        FollowUser();
        OnGameManagerUpdate?.Invoke();
    }

    protected override void OnPhysicsStep()
    {
        if (RaceState != EnRaceState.Running) return;
        RaceFrameCount++;
        GameUpdated?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
