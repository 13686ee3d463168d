using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>Base class of components that draw something.</summary>
public abstract class Renderer : Component
{
    /// <summary>
    /// One material per part of the mesh. They are shared with other objects until <see cref="OwnMaterial"/> makes a copy.
    /// </summary>
    public Material[] Materials { get; set; } = [];

    public bool CastsShadow { get; set; } = true;

    /// <summary>Whether it is visible in the reflections of roads and floors.</summary>
    public bool IsReflected { get; set; } = true;

    /// <summary>True for the cockpit around the driver's eyes, which is drawn without fog.</summary>
    public bool IsAroundEye { get; set; }

    /// <summary>The object isn't drawn beyond this distance from the camera; 0 for no limit.</summary>
    public float MaxDistance { get; set; }

    /// <summary>
    /// The object isn't drawn below this distance. Use it with <see cref="MaxDistance"/> of another object for two levels of
    /// detail. Each measures from its own object, so both must be at the same place.
    /// </summary>
    public float MinDistance { get; set; }

    /// <summary>Returns a copy of the slot's material that belongs only to this object and may be changed.</summary>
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

    /// <summary>Sets a shared material in a slot.</summary>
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
