using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>A component that puts something on the screen.</summary>
public abstract class Renderer : Component
{
    /// <summary>One material for each part of the mesh, shared with other objects until a copy is asked for.</summary>
    public Material[] Materials { get; set; } = [];

    public bool CastsShadow { get; set; } = true;

    /// <summary>Appears in the reflections of roads and floors.</summary>
    public bool IsReflected { get; set; } = true;

    /// <summary>Surrounds the driver's eyes, as a cockpit does: it is never seen through any fog.</summary>
    public bool IsAroundEye { get; set; }

    /// <summary>Beyond this distance from the camera the object is left out; 0 for no limit.</summary>
    public float MaxDistance { get; set; }

    /// <summary>
    /// Nearer than this the object is left out. A cheap shape that begins where the fine one ends makes up two levels
    /// of detail; both measure from their own object, so put them on one place.
    /// </summary>
    public float MinDistance { get; set; }

    /// <summary>The material of a slot as this object's own copy, free to change.</summary>
    public Material OwnMaterial(int slot)
    {
        if ((m_Own & (1u << slot)) == 0)
        {
            if (m_Own == 0) Materials = [.. Materials];
            Materials[slot] = Materials[slot].Copy();
            m_Own |= 1u << slot;
        }

        return Materials[slot];
    }

    /// <summary>Puts a shared material into a slot.</summary>
    public void SetMaterial(int slot, Material material)
    {
        if (m_Own == 0) Materials = [.. Materials];
        Materials[slot] = material;
        m_Own &= ~(1u << slot);
    }

    private uint m_Own;

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
