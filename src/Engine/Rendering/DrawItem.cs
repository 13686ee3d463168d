using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>One part of a mesh that a camera has to draw.</summary>
internal struct DrawItem
{
    public ShaderProgram Program;
    public Material Material;
    public Mesh Mesh;
    public MeshPart Part;

    /// <summary>Whose matrix or joints the shader needs beside the place; nothing for a plain mesh.</summary>
    public Renderer? Special;

    /// <summary>Holds the places; nothing for the queue's own.</summary>
    public PlaceBuffer? Places;

    public int First;
    public int Count;
}
