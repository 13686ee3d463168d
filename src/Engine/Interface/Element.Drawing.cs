using System.Reflection;

namespace Duneshift.Engine.Interface;

/// <summary>How an element is seen.</summary>
public partial class Element
{
    private static readonly Dictionary<Type, bool> m_Drawers = [];

    /// <summary>Opacity of the element with all below it, 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Cuts off what its children draw outside of it.</summary>
    public bool Clips { get; init; }

    /// <summary>Corner radius of what <see cref="Clips"/> leaves.</summary>
    public float ClipRadius { get; init; }

    /// <summary>Whether pointers may reach the element and all below it.</summary>
    public bool Reachable { get; set; } = true;

    /// <summary>Whether a press on the element's area ends here and not at what lies behind.</summary>
    public bool CatchesPointers { get; init; }

    internal Seen Seen { get; } = new();

    internal bool Draws
    {
        get
        {
            if (m_Drawers.TryGetValue(GetType(), out var draws)) return draws;
            var method = GetType().GetMethod(nameof(OnDraw), BindingFlags.Instance | BindingFlags.NonPublic)!;
            return m_Drawers[GetType()] = method.DeclaringType != typeof(Element);
        }
    }

    /// <summary>How far the element draws beyond its own area.</summary>
    protected internal virtual float Overhang => 2;

    /// <summary>Lets the element be drawn anew. Properties that change its looks call this.</summary>
    public void Touch() => Seen.IsStale = true;

    /// <summary>Draws the element itself, below its children. Called only when something of it has changed.</summary>
    protected internal virtual void OnDraw(Painter painter) { }

    /// <summary>Places the children, for elements that do so by a rule.</summary>
    protected internal virtual void OnArrange() { }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Touch();
    }

    internal Vector2 ExtentWithin(Vector2 parent) =>
        Anchor.Min == Anchor.Max ? Size : Size + (Anchor.Max - Anchor.Min) * parent;
}
