using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>A component with one instance per run of the game, made at its first use and kept through all scenes.</summary>
public abstract class Manager<T> : Component where T : Manager<T>, new()
{
    private static readonly OnePerRun<T> m_Instance =
        new(() => new SceneObject(typeof(T).Name).Add<T>(), manager => manager.Object.KeepAcrossLoads());

    public static T Instance => m_Instance.Value;

    /// <summary>Creates the instance, if there is none yet.</summary>
    public void Initialize() { }
}
