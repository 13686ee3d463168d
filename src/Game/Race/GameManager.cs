using Duneshift.Engine.Scenes;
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

    /// <summary>The player's car.</summary>
    public GameCar? UserCar { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        RaceState = EnRaceState.Preparing;
    }

    protected override void OnFrame()
    {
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
