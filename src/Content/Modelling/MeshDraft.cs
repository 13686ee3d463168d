using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Modelling;

/// <summary>
/// Collects triangles into one mesh with a slot for each material in use, for models that are seen from near. All positions are
/// in the model's space; a part that turns gets its own pivot when it is placed.
/// </summary>
internal sealed class MeshDraft
{
    private readonly Dictionary<(Vertex, byte), uint> m_Known = [];
    private readonly List<Vertex> m_Vertices = [];
    private readonly List<byte> m_Shades = [];
    private readonly Dictionary<Material, List<uint>> m_Parts = [];

    /// <summary>
    /// Maps vertices to the picture of skins. Without it, only vertices with coordinates of their own have any.
    /// </summary>
    public Func<Vector3, Vector2>? Unwrap { get; init; }

    /// <summary>Replaces finishes, for models with other materials.</summary>
    public Func<Finish, Finish>? Dress { get; init; }

    public int TriangleCount => m_Parts.Values.Sum(part => part.Count) / 3;

    public bool IsEmpty => m_Parts.Count == 0;

    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(m_Vertices);

    /// <summary>The triangles of a material, three vertex numbers each.</summary>
    public IReadOnlyDictionary<Material, List<uint>> Parts => m_Parts;

    /// <summary>How much of the sky is visible from each vertex, from 0 to 1; null, for all of it, until it was baked.</summary>
    public float[]? Openness { get; set; }

    /// <summary>Sets the same light for all vertices, for small things whose surroundings are known.</summary>
    public MeshDraft Dim(float openness)
    {
        Openness = new float[m_Vertices.Count];
        Array.Fill(Openness, openness);
        return this;
    }

    /// <summary>Adds a triangle; it is turned so that it faces the way its normals do.</summary>
    public void Add(Vertex a, Vertex b, Vertex c, Finish finish)
    {
        var facing = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
        if (facing.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(facing, a.Normal + b.Normal + c.Normal) < 0) (b, c) = (c, b);
        if (Dress != null) finish = Dress(finish);
        if (!m_Parts.TryGetValue(finish.Material, out var part)) m_Parts[finish.Material] = part = [];
        part.Add(Number(a, finish.Shade));
        part.Add(Number(b, finish.Shade));
        part.Add(Number(c, finish.Shade));
    }

    public void Add(Vertex a, Vertex b, Vertex c, Vertex d, Finish finish)
    {
        Add(a, b, c, finish);
        Add(a, c, d, finish);
    }

    /// <summary>A flat face with four corners.</summary>
    public void AddFlat(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Finish finish) =>
        Add(new Vertex(a, normal), new Vertex(b, normal), new Vertex(c, normal), new Vertex(d, normal), finish);

    /// <summary>Adds the wanted faces of a shell; a half shell gets its other half too unless told otherwise.</summary>
    public void Add(Shell shell, Predicate<Face>? wanted = null, Sides sides = Sides.Both)
    {
        var normals = new ShellNormals(shell);
        foreach (var face in shell.Faces)
        {
            if (wanted != null && !wanted(face)) continue;
            if (!shell.IsHalf || sides.HasFlag(Sides.Right)) Add(Corner(face.A, false), Corner(face.B, false), Corner(face.C, false),
                face.Finish);
            if (shell.IsHalf && sides.HasFlag(Sides.Left)) Add(Corner(face.A, true), Corner(face.B, true), Corner(face.C, true), face.Finish);

            Vertex Corner(int number, bool mirrored)
            {
                var (position, normal) = (shell.Corners[number], normals.At(number, face));
                if (mirrored) (position.X, normal.X) = (-position.X, -normal.X);
                return new Vertex(position, normal);
            }
        }
    }

    /// <summary>Adds another draft, moved, turned or mirrored.</summary>
    public void Add(MeshDraft other, Matrix4x4 place)
    {
        var finishes = new Dictionary<(Material, byte), Finish>();
        foreach (var (material, part) in other.m_Parts)
            for (var i = 0; i < part.Count; i += 3)
            {
                var shade = other.m_Shades[(int)part[i]];
                if (!finishes.TryGetValue((material, shade), out var finish))
                    finishes[(material, shade)] = finish = new Finish(material.Name, material, shade);
                Add(Moved(part[i]), Moved(part[i + 1]), Moved(part[i + 2]), finish);
            }

        Vertex Moved(uint number)
        {
            var vertex = other.m_Vertices[(int)number];
            return new Vertex(Vector3.Transform(vertex.Position, place),
                Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)), vertex.Texture);
        }
    }

    /// <summary>Puts the finished mesh into the model as an object that turns about the pivot.</summary>
    public SceneObject Place(string name, SceneObject parent, Vector3 pivot = default)
    {
        var place = new SceneObject(name, parent) { LocalPosition = pivot };
        if (IsEmpty) return place;
        place.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Build(NameWithin(parent, name), pivot);
            renderer.Materials = [.. m_Parts.Keys];
        });
        return place;
    }

    /// <summary>A mesh name that is unique within the model.</summary>
    public static string NameWithin(SceneObject place, string name) =>
        place.Parent == null ? $"{place.Name}_{name}" : NameWithin(place.Parent, $"{place.Name}_{name}");

    public Mesh Build(string name, Vector3 pivot = default)
    {
        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        foreach (var part in m_Parts.Values)
        {
            parts.Add(new MeshPart(indices.Count, part.Count));
            indices.AddRange(part);
        }

        var colors = new uint[m_Vertices.Count];
        for (var i = 0; i < colors.Length; i++)
            colors[i] = 0xFFFF0000 | (uint)m_Shades[i] << 8 | (uint)((Openness?[i] ?? 1) * 255 + 0.5f);
        return new Mesh
        {
            Name = name,
            Positions = [.. m_Vertices.Select(vertex => vertex.Position - pivot)],
            Normals = [.. m_Vertices.Select(vertex => vertex.Normal)],
            TextureCoordinates = [.. m_Vertices.Select(vertex => vertex.Texture)],
            Colors = colors,
            Indices = [.. indices],
            Parts = [.. parts],
        };
    }

    private uint Number(Vertex vertex, byte shade)
    {
        if (vertex.Texture == default && Unwrap != null) vertex = vertex with { Texture = Unwrap(vertex.Position) };
        if (m_Known.TryGetValue((vertex, shade), out var number)) return number;
        number = (uint)m_Vertices.Count;
        m_Vertices.Add(vertex);
        m_Shades.Add(shade);
        return m_Known[(vertex, shade)] = number;
    }
}
