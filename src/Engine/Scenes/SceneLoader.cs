using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Scenes;

/// <summary>Builds scenes by name and changes them between frames.</summary>
public static class SceneLoader
{
    /// <summary>How much of a frame a background load may use.</summary>
    private static readonly TimeSpan m_BuildTimePerFrame = TimeSpan.FromMilliseconds(6);

    private static readonly Dictionary<string, Func<Scene, IEnumerable<float>>> m_Builders = [];
    private static readonly List<SceneLoad> m_Loads = [];
    private static readonly List<Scene> m_Additive = [];
    private static readonly List<SceneObject> m_Leaving = [];
    private static int m_ActivatedInFrame = -1;

    static SceneLoader() => HostReset.Register(() =>
    {
        m_Builders.Clear();
        m_Loads.Clear();
        m_Additive.Clear();
        m_Leaving.Clear();
        m_ActivatedInFrame = -1;
        (SceneChanged, ShowLast) = (null, null);
    });

    /// <summary>Raised with the name of the new main scene.</summary>
    public static event Action<string>? SceneChanged;

    public static IReadOnlyList<Scene> AdditiveScenes => m_Additive;

    /// <summary>Whether a scene has just been activated and still waits for its first frame.</summary>
    internal static bool IsBeginning => m_ActivatedInFrame == Clock.Frame;

    /// <summary>
    /// Shows the current scene once more, into which the next one fades. If that is built at once, it can take seconds, in which the
    /// player would see no answer to the last press.
    /// </summary>
    internal static Action? ShowLast { get; set; }

    /// <summary>
    /// Registers a scene. The builder creates its objects and yields its progress (0 to 1) between portions of work.
    /// </summary>
    public static void Register(string name, Func<Scene, IEnumerable<float>> build) => m_Builders[name] = build;

    public static void Register(string name, Action<Scene> build) => Register(name, scene =>
    {
        build(scene);
        return [1f];
    });

    /// <summary>Replaces everything but the kept objects at the end of the frame.</summary>
    public static void Load(string name) => Begin(name, additive: false, atOnce: true);

    /// <summary>Adds a scene beside the current one at the end of the frame.</summary>
    public static Scene LoadAdditive(string name) => Begin(name, additive: true, atOnce: true).Scene;

    /// <summary>Builds a scene over several frames while the current one continues.</summary>
    public static SceneLoad LoadAsync(string name) => Begin(name, additive: false, atOnce: false);

    /// <summary>Removes an additive scene, or cancels its loading.</summary>
    public static void Unload(Scene scene)
    {
        m_Loads.RemoveAll(load => load.Scene == scene);
        scene.Clear();
        m_Additive.Remove(scene);
    }

    internal static void DetachLater(SceneObject leaving) => m_Leaving.Add(leaving);

    /// <summary>Detaches destroyed objects and continues the loads.</summary>
    internal static void EndFrame()
    {
        foreach (var leaving in m_Leaving) leaving.Detach();
        m_Leaving.Clear();

        for (var i = 0; i < m_Loads.Count; i++)
        {
            var load = m_Loads[i];
            if (load is { AtOnce: true, Additive: false }) ShowLast?.Invoke();
            if (load.Progress < 1) Build(load, m_BuildTimePerFrame);
            if (load.Progress < 1 || !load.MayActivate) continue;
            if (load is { AtOnce: false, Additive: false }) ShowLast?.Invoke();
            m_Loads.RemoveAt(i--);
            Activate(load);
        }
    }

    private static SceneLoad Begin(string name, bool additive, bool atOnce)
    {
        if (!m_Builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene named '{name}'.");
        var scene = new Scene(name);
        var load = new SceneLoad(scene, build(scene).GetEnumerator(), additive, atOnce);
        // The latest request for a main scene replaces earlier ones that are still loading.
        if (!additive)
        {
            foreach (var other in m_Loads)
                if (!other.Additive) other.Scene.Clear();
            m_Loads.RemoveAll(other => !other.Additive);
        }

        m_Loads.Add(load);
        return load;
    }

    private static void Build(SceneLoad load, TimeSpan limit)
    {
        var started = Stopwatch.GetTimestamp();
        do
        {
            if (!load.Steps.MoveNext())
            {
                load.Progress = 1;
                return;
            }

            load.Progress = Math.Min(load.Steps.Current, 0.999f);
            GameHost.GiveSign();
        }
        while (load.AtOnce || Stopwatch.GetElapsedTime(started) < limit);
    }

    private static void Activate(SceneLoad load)
    {
        if (load.Additive)
        {
            m_Additive.Add(load.Scene);
        }
        else
        {
            // Without a window there is nothing to wait for.
            Mixer.AwaitsPicture = Mixer.HasDevice;
            foreach (var scene in m_Additive) scene.Clear();
            m_Additive.Clear();
            Scene.Current.Clear();
            foreach (var leaving in m_Leaving) leaving.Detach();
            m_Leaving.Clear();
            Scene.Current = load.Scene;
        }

        m_ActivatedInFrame = Clock.Frame;
        load.Scene.Activate();
        load.Done = true;
        if (!load.Additive) SceneChanged?.Invoke(load.Scene.Name);
    }
}
