namespace Duneshift.Engine.Drawing;

/// <summary>Draws one mesh in many places at once: trees, posts, grass.</summary>
public sealed class ScatterRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Places relative to the object, ordered along z so that far ones are skipped in one go.</summary>
    public Placement[] Places { get; set; } = [];

    /// <summary>Cheaper shape beyond <see cref="FarDistance"/>.</summary>
    public Mesh? FarMesh { get; set; }

    public float FarDistance { get; set; }
}
