using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>What gloves are made of, by their number in the catalogue.</summary>
internal static class GlovePairs
{
    private static readonly (Vector3 Color, float Roughness, float Metal, Vector3 Glow)[] m_Pairs =
    [
        (new(0.22f, 0.22f, 0.23f), 0.95f, 0, default),
        (new(0.07f, 0.20f, 0.08f), 0.90f, 0, default),
        (new(0.36f, 0.17f, 0.07f), 0.60f, 0, default),
        (new(0.025f, 0.020f, 0.022f), 0.50f, 0, default),
        (new(0.16f, 0.17f, 0.18f), 0.85f, 0, default),
        (new(0.55f, 0.55f, 0.53f), 0.45f, 0, default),
        (new(0.022f, 0.020f, 0.020f), 0.55f, 0, new(0.10f, 0.022f, 0.002f)),
        (new(0.20f, 0.10f, 0.04f), 0.65f, 0, default),
        (new(0.60f, 0.62f, 0.65f), 0.25f, 0.9f, default),
        (new(0.72f, 0.46f, 0.12f), 0.30f, 0.9f, default),
    ];

    public static int Count => m_Pairs.Length;

    public static Material Make(int id)
    {
        var (color, roughness, metal, glow) = m_Pairs[id];
        return new Material($"Gloves_{id}", "Standard").Set("Color", new Vector4(color, 1)).Set("Roughness", roughness).Set("Metal", metal)
            .Set("Glow", new Vector4(glow, 1));
    }
}
