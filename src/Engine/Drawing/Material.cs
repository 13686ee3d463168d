using Duneshift.Engine.Rendering;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// The look of a surface: the name of a shader with its values, textures and keywords. Materials are shared; use <see
/// cref="Renderer.OwnMaterial"/> to change only one object.
/// </summary>
public sealed class Material(string name, string shader)
{
    /// <summary>Properties that are usually 0. There are cheaper shaders without them.</summary>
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

    /// <summary>Also draws back faces, for leaves and flags.</summary>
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

    /// <summary>Changes with every change of the material. While a room rests, this shows when it must be redrawn.</summary>
    internal int Version { get; private set; }

    /// <summary>Changes with the material and with the pixels of its textures.</summary>
    internal long Stamp
    {
        get
        {
            var stamp = (long)Id << 32 | (uint)Version;
            foreach (var texture in m_Textures.Values) stamp = stamp * 31 + texture.Version;
            return stamp;
        }
    }

    /// <summary>Sorts draws by material.</summary>
    internal int Id { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>The shader programs of this material. Copies share them until they need different ones.</summary>
    internal MaterialPrograms Programs { get; private set; } = new();

    public Material Set(PropertyId property, float value) => Set(property, new Vector4(value, 0, 0, 0));

    /// <summary>Sets a linear color with alpha.</summary>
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
