using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Modelling;

/// <summary>
/// Collects vertices and triangles, with separate triangles for each material slot. Meant for simple things in large numbers. The
/// front of a face is where its corners run clockwise.
/// </summary>
internal sealed class MeshBuilder
{
    private readonly List<Vector3> m_Positions = [];
    private readonly List<Vector3> m_Normals = [];
    private readonly List<Vector2> m_TextureCoordinates = [];
    private readonly List<uint> m_Colors = [];
    private readonly List<List<uint>> m_Slots = [[]];

    /// <summary>The material slot that receives the next triangles.</summary>
    public int Slot
    {
        get;
        set
        {
            field = value;
            while (m_Slots.Count <= value) m_Slots.Add([]);
        }
    }

    /// <summary>
    /// The color of the next vertices: openness to light, then three values whose meaning depends on the material's shader.
    /// </summary>
    public Vector4 Color { get; set; } = Vector4.One;

    public int CornerCount => m_Positions.Count;

    public uint Corner(Vector3 position, Vector3 normal, Vector2 textureCoordinates = default)
    {
        m_Positions.Add(position);
        m_Normals.Add(normal);
        m_TextureCoordinates.Add(textureCoordinates);
        m_Colors.Add(Pack(Color));
        return (uint)m_Positions.Count - 1;
    }

    public void Triangle(uint a, uint b, uint c)
    {
        var slot = m_Slots[Slot];
        slot.Add(a);
        slot.Add(b);
        slot.Add(c);
    }

    /// <summary>A flat face that is a single triangle.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector2 textureCoordinates = default)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        var first = Corner(a, normal, textureCoordinates);
        Corner(b, normal, textureCoordinates);
        Corner(c, normal, textureCoordinates);
        Triangle(first, first + 1, first + 2);
    }

    /// <summary>
    /// A flat face; texture coordinates run from 0 at <paramref name="a"/> to the given size at <paramref name="c"/>.
    /// </summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2? size = null)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        var end = size ?? Vector2.One;
        var first = Corner(a, normal, Vector2.Zero);
        Corner(b, normal, new Vector2(0, end.Y));
        Corner(c, normal, end);
        Corner(d, normal, new Vector2(end.X, 0));
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>An upright box. Its sides have texture coordinates in metres, from the lower left as seen from outside.</summary>
    public void Box(Vector3 min, Vector3 max, bool withBottom = false)
    {
        var size = max - min;
        Vector3 At(int x, int y, int z) => new(x == 0 ? min.X : max.X, y == 0 ? min.Y : max.Y, z == 0 ? min.Z : max.Z);
        Quad(At(0, 0, 0), At(0, 1, 0), At(1, 1, 0), At(1, 0, 0), new Vector2(size.X, size.Y));
        Quad(At(1, 0, 1), At(1, 1, 1), At(0, 1, 1), At(0, 0, 1), new Vector2(size.X, size.Y));
        Quad(At(1, 0, 0), At(1, 1, 0), At(1, 1, 1), At(1, 0, 1), new Vector2(size.Z, size.Y));
        Quad(At(0, 0, 1), At(0, 1, 1), At(0, 1, 0), At(0, 0, 0), new Vector2(size.Z, size.Y));
        Quad(At(0, 1, 0), At(0, 1, 1), At(1, 1, 1), At(1, 1, 0), new Vector2(size.X, size.Z));
        if (withBottom) Quad(At(0, 0, 1), At(0, 0, 0), At(1, 0, 0), At(1, 0, 1), new Vector2(size.X, size.Z));
    }

    /// <summary>A round bar that may be thinner at its end.</summary>
    public void Tube(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides, bool withEnd = false)
    {
        var along = Vector3.Normalize(to - from);
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
        var up = Vector3.Cross(along, right);
        Vector3 Around(int side)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            return right * cos + up * sin;
        }

        var first = (uint)CornerCount;
        var length = Vector3.Distance(from, to);
        for (var side = 0; side <= sides; side++)
        {
            var normal = Around(side);
            Corner(from + normal * fromRadius, normal, new Vector2(side / (float)sides, 0));
            Corner(to + normal * toRadius, normal, new Vector2(side / (float)sides, length));
        }

        for (var side = 0u; side < sides; side++)
        {
            var corner = first + side * 2;
            Triangle(corner, corner + 2, corner + 1);
            Triangle(corner + 1, corner + 2, corner + 3);
        }

        if (!withEnd) return;
        var middle = Corner(to, along);
        for (var side = 0; side <= sides; side++) Corner(to + Around(side) * toRadius, along);
        for (var side = 1u; side <= sides; side++) Triangle(middle, middle + side, middle + side + 1);
    }

    /// <summary>Adds another shape, transformed.</summary>
    public void Add(MeshBuilder other, Matrix4x4 place)
    {
        var first = (uint)CornerCount;
        foreach (var position in other.m_Positions) m_Positions.Add(Vector3.Transform(position, place));
        foreach (var normal in other.m_Normals) m_Normals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, place)));
        m_TextureCoordinates.AddRange(other.m_TextureCoordinates);
        m_Colors.AddRange(other.m_Colors);
        for (var slot = 0; slot < other.m_Slots.Count; slot++)
        {
            Slot = slot;
            foreach (var corner in other.m_Slots[slot]) m_Slots[slot].Add(corner + first);
        }
    }

    /// <summary>Adds one slot of another shape to the current slot.</summary>
    public void AddSlot(MeshBuilder other, int slot, Matrix4x4 place)
    {
        if (slot >= other.m_Slots.Count) return;
        var known = new Dictionary<uint, uint>();
        foreach (var corner in other.m_Slots[slot])
        {
            if (!known.TryGetValue(corner, out var own))
            {
                var i = (int)corner;
                known[corner] = own = (uint)CornerCount;
                m_Positions.Add(Vector3.Transform(other.m_Positions[i], place));
                m_Normals.Add(Vector3.Normalize(Vector3.TransformNormal(other.m_Normals[i], place)));
                m_TextureCoordinates.Add(other.m_TextureCoordinates[i]);
                m_Colors.Add(other.m_Colors[i]);
            }

            m_Slots[Slot].Add(own);
        }
    }

    /// <summary>A copy without the triangles that turn their backs on every point of a box.</summary>
    public MeshBuilder SeenFrom(Vector3 min, Vector3 max)
    {
        var seen = new MeshBuilder();
        for (var i = 0; i < m_Slots.Count; i++)
        {
            m_Slots[i] = [.. m_Slots[i].Chunk(3).Where(IsSeen).SelectMany(corners => corners)];
            seen.Slot = i;
            seen.AddSlot(this, i, Matrix4x4.Identity);
        }

        return seen;

        bool IsSeen(uint[] corners)
        {
            var a = m_Positions[(int)corners[0]];
            var front = Vector3.Cross(m_Positions[(int)corners[1]] - a, m_Positions[(int)corners[2]] - a);
            return Vector3.Dot(Vector3.Max(front * (min - a), front * (max - a)), Vector3.One) > 1e-3f;
        }
    }

    /// <summary>Sorts triangles from near to far as seen by the driver, so that hidden pixels are never shaded.</summary>
    public void SortAlongRoad()
    {
        // Sorts by stretches, and keeps the order within each: what lies on another surface must be drawn after it.
        const float stretch = 10;
        for (var i = 0; i < m_Slots.Count; i++)
        {
            m_Slots[i] = [.. m_Slots[i].Chunk(3).OrderBy(corners =>
                MathF.Floor(corners.Min(corner => m_Positions[(int)corner].Z) / stretch)).SelectMany(corners => corners)];
        }
    }

    public Mesh Build(string name)
    {
        var parts = new MeshPart[m_Slots.Count];
        var start = 0;
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = new MeshPart(start, m_Slots[i].Count);
            start += m_Slots[i].Count;
        }

        return new Mesh
        {
            Name = name,
            Positions = [.. m_Positions],
            Normals = [.. m_Normals],
            TextureCoordinates = [.. m_TextureCoordinates],
            Colors = [.. m_Colors],
            Indices = [.. m_Slots.SelectMany(slot => slot)],
            Parts = parts,
        };
    }

    private static uint Pack(Vector4 color)
    {
        var bytes = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
