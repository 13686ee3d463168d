namespace Duneshift.Engine.Rendering;

/// <summary>The shader programs of a material and of all its copies that need the same ones.</summary>
internal sealed class MaterialPrograms
{
    /// <summary>Variants with different vertex data or output. A program can't replace one that differs in these.</summary>
    private const SurfaceVariant Forms = SurfaceVariant.ShadowPass | SurfaceVariant.Scattered | SurfaceVariant.Skinned;

    private readonly Dictionary<SurfaceVariant, ShaderProgram> m_Programs = [];
    private Dictionary<SurfaceVariant, ShaderProgram>? m_Before;
    private ShaderLibrary? m_Owner;

    public MaterialPrograms()
    {
    }

    /// <summary>For a changed material: the previous programs are used until the new ones are built.</summary>
    public MaterialPrograms(MaterialPrograms before)
    {
        m_Owner = before.m_Owner;
        m_Before = before.m_Programs.Count > 0 ? before.m_Programs : before.m_Before;
    }

    public ShaderProgram? Find(ShaderLibrary owner, SurfaceVariant variant)
    {
        if (m_Owner == owner) return m_Programs.GetValueOrDefault(variant) is { IsFreed: false } program ? program : null;
        m_Owner = owner;
        m_Programs.Clear();
        m_Before = null;
        return null;
    }

    public void Add(SurfaceVariant variant, ShaderProgram program) => m_Programs[variant] = program;

    /// <summary>Another program that draws the same shape, perhaps with different light.</summary>
    public ShaderProgram? StandIn(SurfaceVariant variant) => Alike(m_Programs, variant) ?? Alike(m_Before, variant);

    private static ShaderProgram? Alike(Dictionary<SurfaceVariant, ShaderProgram>? programs, SurfaceVariant variant)
    {
        if (programs == null) return null;
        foreach (var (other, program) in programs)
            if ((other & Forms) == (variant & Forms) && !program.IsFreed) return program;
        return null;
    }
}
