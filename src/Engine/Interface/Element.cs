using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Interface;

/// <summary>
/// A piece of the interface: a component that brings its own object, so that it is switched, started and destroyed
/// like everything else in a scene. A panel is a class that declares its <see cref="Children"/> in its constructor and
/// then its behaviour in the hooks of a component. Later children are drawn above earlier ones.
/// </summary>
public partial class Element : Component
{
    private ElementChildren? m_Children;

    public Element() => new SceneObject(GetType().Name).Attach(this);

    public string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    /// <summary>The element's own switch; it is seen while its parents are shown too.</summary>
    public bool Shown
    {
        get => Object.Active;
        set => Object.Active = value;
    }

    public Element? Parent => Object.Parent is { } parent ? Of(parent) : null;

    public IReadOnlyList<Element> Children
    {
        get => m_Children ??= new ElementChildren(Object);
        init
        {
            foreach (var child in value) Add(child);
        }
    }

    /// <summary>The element that an object carries.</summary>
    public static Element? Of(SceneObject place) => place.Components.Count > 0 ? place.Components[0] as Element : null;

    /// <summary>Puts the element above all others here.</summary>
    public T Add<T>(T child) where T : Element
    {
        child.Object.SetParent(Object, keepWorldPlace: false);
        return child;
    }

    /// <summary>Draws the element above all its siblings.</summary>
    public void BringToFront() => Object.SetSiblingIndex(int.MaxValue);

    /// <summary>Destroys all children.</summary>
    public void Clear()
    {
        foreach (var child in Children) child.Destroy();
    }

    /// <summary>Ends the element with all below it.</summary>
    public sealed override void Destroy() => Object.Destroy();
}
