using Duneshift.Engine.Rendering;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// How a surface looks: a shader by name, with its values, textures and keywords. Materials are shared; whoever wants
/// to change one thing alone takes a copy first (<see cref="Renderer.OwnMaterial"/>).
/// </summary>
public sealed class Material(string name, string shader)
{
    /// <summary>Numbers that are 0 so often that there is a cheaper shader for it.</summary>
    internal static readonly PropertyId[] OftenZero = ["Coat", "Snow", "FallenLeaves"];

    private static int m_Count;

    private readonly Dictionary<PropertyId, Vector4> m_Values = [];
    private readonly Dictionary<PropertyId, Texture> m_Textures = [];
    private readonly SortedSet<string> m_Keywords = new(StringComparer.Ordinal);

    public string Name { get; set; } = name;

    public string Shader
    {
        get;
        set
        {
            field = value;
            ChangeShader();
        }
    } = shader;

    public BlendMode Blend
    {
        get;
        set
        {
            field = value;
            ChangeShader();
        }
    }

    /// <summary>Draws the back faces too, as for leaves and flags.</summary>
    public bool TwoSided
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ChangeShader();
        }
    }

    public IReadOnlyDictionary<PropertyId, Vector4> Values => m_Values;

    public IReadOnlyDictionary<PropertyId, Texture> Textures => m_Textures;

    public IReadOnlyCollection<string> Keywords => m_Keywords;

    /// <summary>Grows with every change, so that a picture at rest knows when to begin anew.</summary>
    internal int Version { get; private set; }

    /// <summary>Another one whenever the material or one of its pictures was changed.</summary>
    internal long Stamp
    {
        get
        {
            var stamp = (long)Id << 32 | (uint)Version;
            foreach (var texture in m_Textures.Values) stamp = stamp * 31 + texture.Version;
            return stamp;
        }
    }

    /// <summary>Orders draws by material.</summary>
    internal int Id { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>What the renderer draws this material with, shared with its copies for as long as they are alike.</summary>
    internal MaterialPrograms Programs { get; private set; } = new();

    public Material Set(PropertyId property, float value) => Set(property, new Vector4(value, 0, 0, 0));

    /// <summary>A color, linear, with its alpha.</summary>
    public Material Set(PropertyId property, Vector4 value)
    {
        if (OftenZero.Contains(property) && value.X > 0 != Number(property) > 0) ChangeShader();
        if (m_Values.TryGetValue(property, out var old) && old == value) return this;
        m_Values[property] = value;
        Version++;
        return this;
    }

    public Material Set(PropertyId property, Texture? texture)
    {
        if (texture != null != m_Textures.ContainsKey(property)) ChangeShader();
        if (texture == null) m_Textures.Remove(property);
        else m_Textures[property] = texture;
        Version++;
        return this;
    }

    public Material Switch(string keyword, bool on = true)
    {
        if (on ? m_Keywords.Add(keyword) : m_Keywords.Remove(keyword)) ChangeShader();
        return this;
    }

    public float Number(PropertyId property, float otherwise = 0) =>
        m_Values.TryGetValue(property, out var value) ? value.X : otherwise;

    public Vector4 Color(PropertyId property, Vector4 otherwise = default) => m_Values.GetValueOrDefault(property, otherwise);

    public Texture? Texture(PropertyId property) => m_Textures.GetValueOrDefault(property);

    public bool Has(string keyword) => m_Keywords.Contains(keyword);

    public Material Copy(string? name = null)
    {
        var copy = new Material(name ?? Name, Shader) { Blend = Blend, TwoSided = TwoSided };
        foreach (var (property, value) in m_Values) copy.m_Values[property] = value;
        foreach (var (property, texture) in m_Textures) copy.m_Textures[property] = texture;
        copy.m_Keywords.UnionWith(m_Keywords);
        copy.Programs = Programs;
        return copy;
    }

    private void ChangeShader()
    {
        Programs = new MaterialPrograms(Programs);
        Version++;
    }

    public override string ToString() => Name;
}
