namespace Duneshift.Engine.Drawing;

/// <summary>
/// Triangles with everything a shader may want to know of their corners. Shared by all that draw it and never changed
/// after it was built; once the graphics card has the corners, only it keeps them.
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

    /// <summary>Where each corner lies on the picture of light that was measured beforehand, as in a closed room.</summary>
    public Vector2[]? LightPlaces { get; init; }

    /// <summary>Red, green, blue and alpha, one byte each from low to high; shaders give them their meaning.</summary>
    public uint[]? Colors { get => m_Colors; init => m_Colors = value; }

    /// <summary>For each corner up to four joints, one byte each from low to high.</summary>
    public uint[]? Joints { get; init; }

    /// <summary>How much each of those joints turns the corner, from 0 to 1.</summary>
    public Vector4[]? JointShares { get; init; }

    /// <summary>Three a triangle, clockwise when seen from its front.</summary>
    public required uint[] Indices { get => m_Indices; init => m_Indices = value; }

    /// <summary>Runs of <see cref="Indices"/>, one for each material slot.</summary>
    public required MeshPart[] Parts { get; init; }

    public int TriangleCount => Parts.Sum(part => part.Count) / 3;

    public Bounds Bounds => field.IsEmpty ? field = Bounds.Around(Positions) : field;

    /// <summary>Orders draws by mesh.</summary>
    internal int Id { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>What the renderer keeps for this mesh on the graphics card.</summary>
    internal object? Uploaded { get; set; }

    internal void ForgetCorners()
    {
        _ = Bounds;
        (m_Positions, m_Normals, m_TextureCoordinates, m_Colors, m_Indices) = ([], [], null, null, []);
    }
}
