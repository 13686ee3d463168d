namespace Duneshift.Engine.Scenes;

/// <summary>A node of the scene tree that carries components.</summary>
public sealed partial class SceneObject : IMortal
{
    private readonly List<SceneObject> m_Children = [];
    private readonly List<Component> m_Components = [];
    private bool m_Active = true;
    private Scene? m_Scene;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        MarkJump();
        if (parent != null) SetParent(parent, keepWorldPlace: false);
    }

    public string Name { get; set; }

    public int Layer { get; set; }

    public bool Alive { get; private set; } = true;

    public SceneObject? Parent { get; private set; }

    /// <summary>The topmost object of this tree.</summary>
    public SceneObject Root => Parent == null ? this : Parent.Root;

    /// <summary>
    /// Destroyed children stay in the list until the end of the frame, so it can be iterated while destroying them.
    /// </summary>
    public IReadOnlyList<SceneObject> Children => m_Children;

    public IReadOnlyList<Component> Components => m_Components;

    /// <summary>The scene that contains this object, or null for a template.</summary>
    public Scene? Scene => Parent != null ? Parent.Scene : m_Scene;

    /// <summary>True if the scene is activated: only then do components run.</summary>
    public bool IsLive => Scene is { IsLive: true };

    /// <summary>The object's own switch. It is only active if all its parents are too; see <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => m_Active;
        set
        {
            if (m_Active == value) return;
            m_Active = value;
            if (value) MarkJump();
            RefreshRunning();
        }
    }

    public bool ActiveInTree
    {
        get
        {
            for (var o = this; o != null; o = o.Parent)
                if (!o.m_Active || !o.Alive) return false;
            return true;
        }
    }

    /// <summary>Adds a component; <paramref name="setUp"/> runs before any of its hooks.</summary>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        setUp?.Invoke(component);
        Attach(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in m_Components)
            if (component is T match) return match;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match on this object or the nearest parent that has one.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } match) return match;
        return null;
    }

    /// <summary>The first match on this object or below it, inactive objects included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in m_Children)
            if (child.Alive && child.GetBelow<T>() is { } match) return match;
        return null;
    }

    /// <summary>Every match on this object and below it, inactive objects included.</summary>
    public IEnumerable<T> GetAllBelow<T>() where T : class
    {
        foreach (var component in m_Components)
            if (component is T match) yield return match;
        foreach (var child in m_Children)
        {
            if (!child.Alive) continue;
            foreach (var match in child.GetAllBelow<T>()) yield return match;
        }
    }

    /// <summary>A descendant by path, such as "Wipers/Wiper_01", inactive objects included.</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var name in path.Split('/'))
        {
            found = found.m_Children.Find(child => child.Alive && child.Name == name);
            if (found == null) return null;
        }

        return found;
    }

    /// <summary>The path for <see cref="Find"/> from an ancestor to this object; empty for the object itself.</summary>
    public string PathFrom(SceneObject above)
    {
        if (this == above) return "";
        if (Parent == null) throw new ArgumentException($"'{Name}' doesn't stand below '{above}'.", nameof(above));
        return Parent == above ? Name : $"{Parent.PathFrom(above)}/{Name}";
    }

    /// <summary>The first descendant with that name, at any depth.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in m_Children)
        {
            if (!child.Alive) continue;
            if (child.Name == name) return child;
            if (child.FindDeep(name) is { } found) return found;
        }

        return null;
    }

    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent) return;
        for (var o = parent; o != null; o = o.Parent)
            if (o == this) throw new InvalidOperationException($"'{Name}' cannot stand below itself.");

        var (position, rotation) = (Position, Rotation);
        var scene = Scene;
        Parent?.m_Children.Remove(this);
        Parent = parent;
        if (parent != null)
        {
            m_Scene?.Forget(this);
            m_Scene = null;
            parent.m_Children.Add(this);
        }
        else
        {
            scene?.Add(this);
        }

        MarkJump();
        MarkMoved();
        if (keepWorldPlace) SetPlace(position, rotation);
        RefreshRunning();
    }

    public void SetSiblingIndex(int index)
    {
        if (Parent == null) return;
        Parent.m_Children.Remove(this);
        Parent.m_Children.Insert(Math.Clamp(index, 0, Parent.m_Children.Count), this);
    }

    /// <summary>Sets the layer of this object and all its descendants.</summary>
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in m_Children) child.SetLayerBelow(layer);
    }

    /// <summary>Keeps the object when the scene changes.</summary>
    public void KeepAcrossLoads()
    {
        SetParent(null);
        Scene.Kept.Add(this);
    }

    /// <summary>
    /// Destroys the object and its descendants. They count as absent at once and are detached at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (!Alive) return;
        Kill();
        SceneLoader.DetachLater(this);
    }

    /// <summary>
    /// Copies the object with its children and component data. References within the template point into the copy.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null, string? name = null) => ObjectCopier.Copy(this, parent, name);

    public override string ToString() => Name;

    internal void EnterScene(Scene? scene) => m_Scene = scene;

    internal void Attach(Component component)
    {
        if (component.Object != null && component.Object != this)
            throw new InvalidOperationException($"{component.GetType().Name} stands on an object of its own.");
        component.Object = this;
        m_Components.Add(component);
        component.UpdateRunning();
    }

    internal void Forget(Component component) => m_Components.Remove(component);

    internal void Detach()
    {
        Parent?.m_Children.Remove(this);
        m_Scene?.Forget(this);
        m_Scene = null;
        Dissolve();
    }

    internal void RefreshRunning()
    {
        // Hooks may add or remove components and children while this runs.
        for (var i = 0; i < m_Components.Count; i++)
        {
            var component = m_Components[i];
            component.UpdateRunning();
            if (i < m_Components.Count && m_Components[i] != component) i--;
        }

        for (var i = 0; i < m_Children.Count; i++) m_Children[i].RefreshRunning();
    }

    /// <summary>Takes the tree apart, so that a leftover reference to one object doesn't keep the whole scene in memory.</summary>
    private void Dissolve()
    {
        Parent = null;
        foreach (var child in m_Children) child.Dissolve();
        m_Children.Clear();
    }

    private void Kill()
    {
        if (!Alive) return;
        foreach (var child in m_Children.ToArray()) child.Kill();
        foreach (var component in m_Components.ToArray()) component.Kill();
        Alive = false;
    }
}
