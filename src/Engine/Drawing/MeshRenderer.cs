namespace Duneshift.Engine.Drawing;

/// <summary>Draws a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
}
