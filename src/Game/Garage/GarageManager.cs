using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>The garage with the cars that stand in it.</summary>
public sealed partial class GarageManager : Component
{
    static GarageManager() => HostReset.Register(() => Instance = null);

    /// <summary>The loaded garage, or nothing during a race.</summary>
    public static GarageManager? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
