namespace Duneshift.Engine.Drawing;

/// <summary>
/// Triangles with their vertex data. A mesh is shared by everything that draws it, and never changes. Once the data is on the
/// graphics card, the copy here is dropped.
/// </summary>
public sealed class Mesh
{
    private static int m_Count;

    private Vector3[] m_Positions = [];
    private Vector3[] m_Normals = [];
    private Vector2[]? m_TextureCoordinates;
    private uint[]? m_Colors;
    private uint[] m_Indices = [];

    public string Name { get; init; } = "";

    public required Vector3[] Positions { get => m_Positions; init => m_Positions = value; }

    public required Vector3[] Normals { get => m_Normals; init => m_Normals = value; }

    public Vector2[]? TextureCoordinates { get => m_TextureCoordinates; init => m_TextureCoordinates = value; }

    /// <summary>Texture coordinates in the light map, for closed rooms.</summary>
    public Vector2[]? LightPlaces { get; init; }

    /// <summary>Red, green, blue and alpha, one byte each from low to high. Their meaning depends on the shader.</summary>
    public uint[]? Colors { get => m_Colors; init => m_Colors = value; }

    /// <summary>Up to four joints per vertex, one byte each from low to high.</summary>
    public uint[]? Joints { get; init; }

    /// <summary>The weight of each of those joints, from 0 to 1.</summary>
    public Vector4[]? JointShares { get; init; }

    /// <summary>Three per triangle, clockwise as seen from the front.</summary>
    public required uint[] Indices { get => m_Indices; init => m_Indices = value; }

    /// <summary>Ranges of <see cref="Indices"/>, one per material slot.</summary>
    public required MeshPart[] Parts { get; init; }

    public int TriangleCount => Parts.Sum(part => part.Count) / 3;

    public Bounds Bounds => field.IsEmpty ? field = Bounds.Around(Positions) : field;

    /// <summary>Sorts draws by mesh.</summary>
    internal int Id { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>The renderer's data for this mesh on the graphics card.</summary>
    internal object? Uploaded { get; set; }

    internal void ForgetCorners()
    {
        _ = Bounds;
        (m_Positions, m_Normals, m_TextureCoordinates, m_Colors, m_Indices) = ([], [], null, null, []);
    }
}
