namespace Duneshift.Engine.Drawing;

/// <summary>
/// Triangles with everything a shader may want to know of their corners. Shared by all that draw it and never changed
/// after it was built.
/// </summary>
public sealed class Mesh
{
    private static int m_Count;

    public string Name { get; init; } = "";

    public required Vector3[] Positions { get; init; }

    public required Vector3[] Normals { get; init; }

    public Vector2[]? TextureCoordinates { get; init; }

    /// <summary>Where each corner lies on the picture of light that was measured beforehand, as in a closed room.</summary>
    public Vector2[]? LightPlaces { get; init; }

    /// <summary>Red, green, blue and alpha, one byte each from low to high; shaders give them their meaning.</summary>
    public uint[]? Colors { get; init; }

    /// <summary>For each corner up to four joints, one byte each from low to high.</summary>
    public uint[]? Joints { get; init; }

    /// <summary>How much each of those joints turns the corner, from 0 to 1.</summary>
    public Vector4[]? JointShares { get; init; }

    /// <summary>Three a triangle, clockwise when seen from its front.</summary>
    public required uint[] Indices { get; init; }

    /// <summary>Runs of <see cref="Indices"/>, one for each material slot.</summary>
    public required MeshPart[] Parts { get; init; }

    public int TriangleCount => Indices.Length / 3;

    public Bounds Bounds => field.IsEmpty ? field = Bounds.Around(Positions) : field;

    /// <summary>Orders draws by mesh.</summary>
    internal int Id { get; } = Interlocked.Increment(ref m_Count);

    /// <summary>What the renderer keeps for this mesh on the graphics card.</summary>
    internal object? Uploaded { get; set; }
}
