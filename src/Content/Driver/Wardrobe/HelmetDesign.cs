namespace Duneshift.Content.Driver.Wardrobe;

/// <param name="Visor">Linear color of the visor.</param>
internal sealed record HelmetDesign(HelmetShape Shape, Func<HelmetPaint> Paint, Vector3 Visor)
{
    public float Roughness { get; init; } = 0.35f;

    public float Metal { get; init; }

    /// <summary>Clear varnish over the paint.</summary>
    public float Coat { get; init; } = 1;

    /// <summary>Light emitted by the edge around the visor.</summary>
    public Vector3 EdgeGlow { get; init; }

    public Vector3 Glow { get; init; }
}
