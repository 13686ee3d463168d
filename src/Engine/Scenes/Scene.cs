using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Scenes;

/// <summary>A set of object trees that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> m_Roots = [];

    static Scene() => HostReset.Register(() =>
    {
        Kept = new Scene("kept") { IsLive = true };
        Current = new Scene("empty") { IsLive = true };
    });

    /// <summary>Holds the objects that survive scene changes.</summary>
    public static Scene Kept { get; private set; } = new("kept") { IsLive = true };

    /// <summary>The main scene. Additive scenes are loaded beside it.</summary>
    public static Scene Current { get; internal set; } = new("empty") { IsLive = true };

    public string Name { get; } = name;

    public bool IsLive { get; private set; }

    public IReadOnlyList<SceneObject> Roots => m_Roots;

    /// <summary>Creates a root object in this scene.</summary>
    public SceneObject Add(string name) => Add(new SceneObject(name));

    /// <summary>Moves an object and its descendants into this scene.</summary>
    public SceneObject Add(SceneObject root)
    {
        if (root.Parent != null) root.SetParent(null);
        if (root.Scene == this) return root;
        root.Scene?.Forget(root);
        m_Roots.Add(root);
        root.EnterScene(this);
        root.RefreshRunning();
        return root;
    }

    /// <summary>Finds an object by its path, which begins with the name of a root.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var root = m_Roots.Find(o => o.Alive && o.Name == (slash < 0 ? path : path[..slash]));
        return slash < 0 ? root : root?.Find(path[(slash + 1)..]);
    }

    public T? GetFirst<T>() where T : class
    {
        foreach (var root in m_Roots)
            if (root.Alive && root.GetBelow<T>() is { } match) return match;
        return null;
    }

    internal void Forget(SceneObject root) => m_Roots.Remove(root);

    internal void Activate()
    {
        IsLive = true;
        foreach (var root in m_Roots.ToArray()) root.RefreshRunning();
    }

    internal void Clear()
    {
        foreach (var root in m_Roots.ToArray()) root.Destroy();
    }
}
