using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>One part of a mesh that a camera has to draw, at one place or at a run of scattered ones.</summary>
internal struct DrawItem
{
    public ShaderProgram Program;
    public Material Material;
    public Mesh Mesh;
    public MeshPart Part;
    public float Distance;

    /// <summary>Buffer that holds the places; 0 for the frame's own.</summary>
    public uint Places;
    public int First;
    public int Count;
    public Matrix4x4 Object;
}
