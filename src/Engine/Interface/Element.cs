using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Interface;

/// <summary>
/// A part of the interface. It is a component that creates its own object, so it is activated, started and destroyed like
/// everything else in a scene. To write a panel, derive a class that sets its <see cref="Children"/> in the constructor and
/// overrides the hooks of a component. Later children are drawn above earlier ones.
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

    /// <summary>The element's own switch. It is only visible if all its parents are shown too.</summary>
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

    /// <summary>Adds a child above all others.</summary>
    public T Add<T>(T child) where T : Element
    {
        child.Object.SetParent(Object, keepWorldPlace: false);
        return child;
    }

    /// <summary>Moves the element above all its siblings.</summary>
    public void BringToFront() => Object.SetSiblingIndex(int.MaxValue);

    /// <summary>Destroys all children.</summary>
    public void Clear()
    {
        foreach (var child in Children) child.Destroy();
    }

    /// <summary>Destroys the element and all its descendants.</summary>
    public sealed override void Destroy() => Object.Destroy();
}
