/*
 * Keeps one 32-bit mask per layer, in which bit n says whether it touches layer n. Changes are
 * written to both layers' masks, so that Touch gives the same answer in either order.
 */
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Physics;

/// <summary>Which of the 32 layers collide with each other. By default all do.</summary>
public static class CollisionLayers
{
    public const int Count = 32;

    private static readonly uint[] m_Masks = new uint[Count];

    static CollisionLayers()
    {
        Reset();
        HostReset.Register(Reset);
    }

    /// <summary>
    /// Layers 0 and 3 give 1 | 8 = 9; no layers give 0, which matches nothing.
    /// </summary>
    public static uint Mask(params ReadOnlySpan<int> layers)
    {
        uint mask = 0;
        foreach (var layer in layers) mask |= 1u << layer;
        return mask;
    }

    public static void Set(int first, int second, bool touch)
    {
        Change(first, second, touch);
        Change(second, first, touch);
    }

    /// <summary>Makes a layer collide with these others only.</summary>
    public static void SetOnly(int layer, params ReadOnlySpan<int> others)
    {
        // The layer itself is also switched off, unless it is listed among the others.
        for (var other = 0; other < Count; other++) Set(layer, other, others.Contains(other));
    }

    public static bool Touch(int first, int second) => (m_Masks[first] & (1u << second)) != 0;

    private static void Reset() => Array.Fill(m_Masks, uint.MaxValue);

    private static void Change(int of, int other, bool touch)
    {
        if (touch) m_Masks[of] |= 1u << other;
        else m_Masks[of] &= ~(1u << other);
    }
}
