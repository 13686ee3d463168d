using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>A part of a mesh that a camera has to draw.</summary>
internal struct DrawItem
{
    public ShaderProgram Program;
    public Material Material;
    public Mesh Mesh;
    public MeshPart Part;

    /// <summary>The renderer whose matrix or joints the shader also needs; null for an ordinary mesh.</summary>
    public Renderer? Special;

    /// <summary>The buffer with the places; null for the queue's own.</summary>
    public PlaceBuffer? Places;

    public int First;
    public int Count;
}
