/*
 * Gathers the vertices of several mesh parts into growing lists that share one index per vertex.
 * Add appends a part, unless its positions are already known, and returns the index of its first
 * vertex. Build copies the lists into arrays, so it belongs after the last Add.
 */
using Duneshift.Engine.Drawing;
using SharpGLTF.Schema2;
using Mesh = Duneshift.Engine.Drawing.Mesh;

namespace Duneshift.Engine.Packs;

/// <summary>Collects the vertices of a GLB mesh. Parts that share vertices in the file also share them here.</summary>
internal sealed class VertexCollector
{
    /// <summary>
    /// Keyed by the position accessor alone: a part that reuses it gets the earlier part's
    /// vertices, with the attributes read then.
    /// </summary>
    private readonly Dictionary<Accessor, uint> m_Known = [];
    private readonly List<Vector3> m_Positions = [];
    private readonly List<Vector3> m_Normals = [];
    private readonly List<Vector2> m_TextureCoordinates = [];
    private readonly List<Vector2> m_LightPlaces = [];
    private readonly List<uint> m_Colors = [];
    private readonly List<uint> m_Joints = [];
    private readonly List<Vector4> m_JointShares = [];

    /// <summary>Adds the vertices of a part and returns the index of the first one.</summary>
    public uint Add(MeshPrimitive part)
    {
        var positions = part.GetVertexAccessor("POSITION");
        if (m_Known.TryGetValue(positions, out var first)) return first;
        first = (uint)m_Positions.Count;
        m_Known[positions] = first;
        var count = positions.Count;

        // Positions go in first, because the gap filling relies on their count. X is negated here
        // and in the normals, so that both are mirrored alike.
        foreach (var p in positions.AsVector3Array()) m_Positions.Add(new Vector3(-p.X, p.Y, p.Z));
        Add(part, "NORMAL", count, m_Normals, a => a.AsVector3Array().Select(n => new Vector3(-n.X, n.Y, n.Z)), Vector3.UnitY);
        Add(part, "TEXCOORD_0", count, m_TextureCoordinates, a => a.AsVector2Array(), default);
        Add(part, "TEXCOORD_1", count, m_LightPlaces, a => a.AsVector2Array(), default);
        Add(part, "COLOR_0", count, m_Colors, a => a.AsColorArray(1).Select(c => Pack(c * 255)), uint.MaxValue);
        Add(part, "JOINTS_0", count, m_Joints, a => a.AsVector4Array().Select(Pack), 0u);
        Add(part, "WEIGHTS_0", count, m_JointShares, a => a.AsVector4Array(), default);
        return first;
    }

    public Mesh Build(string name, uint[] indices, MeshPart[] parts) => new()
    {
        Name = name,
        Positions = [.. m_Positions],
        Normals = [.. m_Normals],
        TextureCoordinates = Complete(m_TextureCoordinates),
        LightPlaces = Complete(m_LightPlaces),
        Colors = Complete(m_Colors),
        Joints = Complete(m_Joints),
        JointShares = Complete(m_JointShares),
        Indices = indices,
        Parts = parts,
    };

    private void Add<T>(
        MeshPrimitive part, string attribute, int count, List<T> to, Func<Accessor, IEnumerable<T>> read, T missing)
    {
        // A part without the attribute adds nothing yet. If 100 vertices without colors precede 50
        // with them, 150 - 50 = 100 white entries are filled in first.
        if (part.GetVertexAccessor(attribute) is not { } accessor) return;
        // Earlier parts may lack this attribute: fill the gap.
        while (to.Count < m_Positions.Count - count) to.Add(missing);
        to.AddRange(read(accessor));
    }

    private T[]? Complete<T>(List<T> values) where T : struct
    {
        if (values.Count == 0) return null;
        while (values.Count < m_Positions.Count) values.Add(default);
        return [.. values];
    }

    /// <summary>
    /// X lands in the lowest byte: (1, 2, 3, 4) gives 0x04030201. Values must round to 0 to 255, or
    /// they spill into neighbouring bytes.
    /// </summary>
    private static uint Pack(Vector4 v) =>
        (uint)(v.X + 0.5f) | (uint)(v.Y + 0.5f) << 8 | (uint)(v.Z + 0.5f) << 16 | (uint)(v.W + 0.5f) << 24;
}
