namespace Duneshift.Content.Maps.Pictures;

/// <summary>Smooth noise from 0 to 1 that repeats at 1 in both directions.</summary>
internal sealed class TileNoise
{
    private readonly List<(int Cells, float Weight, float[] Values)> m_Octaves = [];
    private readonly float m_Contrast;

    /// <param name="cells">Bumps across the tile in the coarsest octave; each further one has twice as many.</param>
    /// <param name="fade">How much weaker each octave is than the one before.</param>
    public TileNoise(int seed, int cells, int octaves, float fade = 0.5f, float contrast = 2)
    {
        m_Contrast = contrast;
        var random = new Random(seed);
        var weight = 1f;
        for (var octave = 0; octave < octaves; octave++, cells *= 2, weight *= fade)
        {
            var values = new float[cells * cells];
            for (var i = 0; i < values.Length; i++) values[i] = random.NextSingle();
            m_Octaves.Add((cells, weight, values));
        }
    }

    public float At(float u, float v)
    {
        var (sum, weights) = (0f, 0f);
        foreach (var (cells, weight, values) in m_Octaves)
        {
            sum += weight * Smooth(values, cells, u * cells, v * cells);
            weights += weight;
        }

        return Math.Clamp((sum / weights - 0.5f) * m_Contrast + 0.5f, 0, 1);
    }

    private static float Smooth(float[] values, int cells, float x, float y)
    {
        var (left, top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (right, down) = (Ease(x - left), Ease(y - top));
        float At(int i, int j) => values[(i % cells + cells) % cells + (j % cells + cells) % cells * cells];
        var upper = float.Lerp(At(left, top), At(left + 1, top), right);
        return float.Lerp(upper, float.Lerp(At(left, top + 1), At(left + 1, top + 1), right), down);
    }

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
