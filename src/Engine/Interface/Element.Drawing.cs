using System.Reflection;

namespace Duneshift.Engine.Interface;

/// <summary>How an element is drawn.</summary>
public partial class Element
{
    private static readonly Dictionary<Type, bool> m_Drawers = [];

    /// <summary>Opacity of the element and all its descendants, 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Hides whatever its children draw outside of it.</summary>
    public bool Clips { get; init; }

    /// <summary>Corner radius of the clipped area.</summary>
    public float ClipRadius { get; init; }

    /// <summary>Whether the element and its descendants react to pointers.</summary>
    public bool Reachable { get; set; } = true;

    /// <summary>Whether the element stops pointers, so that they don't reach what is behind it.</summary>
    public bool CatchesPointers { get; init; }

    /// <summary>
    /// Set for elements that move, grow or fade in every frame but look the same meanwhile. They are drawn from a picture, which is much
    /// faster.
    /// </summary>
    public bool KeepsPicture
    {
        init => Kept = value ? new KeptPicture(OnDraw) : null;
    }

    internal KeptPicture? Kept { get; private init; }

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

    /// <summary>Marks the element to be redrawn. Call it from properties that change its look.</summary>
    public void Touch()
    {
        Seen.IsStale = true;
        Kept?.Forget();
    }

    /// <summary>Draws the element itself, without its children. Only called after a change.</summary>
    protected internal virtual void OnDraw(Painter painter) { }

    /// <summary>Positions the children, in elements that do so automatically.</summary>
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
