using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>
/// A component of which a run has one: made at its first use and kept through all scenes. Whoever asks for it while the
/// program is ending gets what is left of it and no new one.
/// </summary>
public abstract class Manager<T> : Component where T : Manager<T>, new()
{
    private static readonly OnePerRun<T> m_Instance =
        new(() => new SceneObject(typeof(T).Name).Add<T>(), manager => manager.Object.KeepAcrossLoads());

    public static T Instance => m_Instance.Value;

    /// <summary>Makes sure that there is one.</summary>
    public void Initialize() { }
}
