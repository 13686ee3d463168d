namespace Duneshift.Engine.Drawing;

/// <summary>Draws many copies of a mesh: trees, posts, grass.</summary>
public sealed class ScatterRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Relative to the object, sorted by z, so that everything out of reach can be skipped at once.</summary>
    public Placement[] Places { get; set; } = [];

    /// <summary>A simpler mesh that is used beyond <see cref="FarDistance"/>.</summary>
    public Mesh? FarMesh { get; set; }

    public float FarDistance { get; set; }

    /// <summary>
    /// Metres before <see cref="FarDistance"/> in which both meshes are drawn, while the far one sinks into the near one. Without
    /// them a flat far mesh would turn into a round one all at once.
    /// </summary>
    public float Overlap { get; set; }

    /// <summary>Visible far beyond the end of the camera's view, like a mountain.</summary>
    public bool IsLandmark { get; set; }
}
