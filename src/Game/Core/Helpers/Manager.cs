using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>
/// A component of which a run has one: made at its first use and kept through all scenes. Whoever asks for it while the
/// program is ending gets what is left of it and no new one.
/// </summary>
public abstract class Manager<T> : Component where T : Manager<T>, new()
{
    private static T? m_Instance;

    static Manager() => HostReset.Register(() => m_Instance = null);

    public static T Instance
    {
        get
        {
            if (m_Instance != null) return m_Instance;
            var place = new SceneObject(typeof(T).Name);
            m_Instance = place.Add<T>();
            place.KeepAcrossLoads();
            return m_Instance;
        }
    }

    /// <summary>Makes sure that there is one.</summary>
    public void Initialize() { }
}
