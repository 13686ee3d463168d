using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Dunes;

/// <summary>
/// Dunes shaped by the wind: long gentle slopes towards it, and steep ones behind sharp crests that wander, fork and end.
/// </summary>
internal static class DuneField
{
    private const int Columns = 260;

    /// <summary>From crest to crest, in metres.</summary>
    private const float Distance = 88;

    /// <summary>The position of the crest between two valleys, 0 to 1.</summary>
    private const float Peak = 0.68f;

    private const int FirstDune = -3;
    private const int DuneCount = 9;

    /// <summary>Distant rows are wider, so that each covers the same part of the picture.</summary>
    private const float WidthPerDepth = 1.9f;

    private const float NearWidth = 110;

    public static Mesh Build()
    {
        var builder = new MeshBuilder();
        var rows = Rows().ToArray();
        foreach (var row in rows)
        {
            var width = NearWidth + MathF.Max(0, row) * Distance * WidthPerDepth;
            for (var column = 0; column <= Columns; column++)
            {
                var x = (column / (float)Columns - 0.5f) * width;
                var z = DepthOf(row, x);
                var height = Height(x, z);
                const float step = 0.4f;
                var slope = new Vector3(Height(x - step, z) - Height(x + step, z), 2 * step, Height(x, z - step) - Height(x, z + step));
                builder.Color = new Vector4(Openness(x, z, height), 0, 0, 0);
                builder.Corner(new Vector3(x, height, z), Vector3.Normalize(slope), new Vector2(x, z) * 0.1f);
            }
        }

        for (var row = 0u; row < rows.Length - 1; row++)
        {
            for (var column = 0u; column < Columns; column++)
            {
                var corner = row * (Columns + 1) + column;
                builder.Triangle(corner, corner + Columns + 1, corner + 1);
                builder.Triangle(corner + 1, corner + Columns + 1, corner + Columns + 2);
            }
        }

        return builder.Build("Dunes");
    }

    /// <summary>
    /// The rows of vertices, in units of dunes. There is always one on the crest, which would look like a saw otherwise.
    /// </summary>
    private static IEnumerable<float> Rows()
    {
        for (var dune = FirstDune; dune < DuneCount; dune++)
        {
            var (windward, lee) = dune < 3 ? (20, 10) : (10, 5);
            for (var i = 0; i < windward; i++) yield return dune + Peak * i / windward;
            for (var i = 0; i < lee; i++) yield return dune + Peak + (1 - Peak) * i / lee;
        }
    }

    /// <summary>The depth of a row at a column. The rows follow the crests, which sway from side to side.</summary>
    private static float DepthOf(float row, float x)
    {
        var z = row * Distance;
        for (var i = 0; i < 12; i++) z = row * Distance - Sway(x, z);
        return z;
    }

    private static float Sway(float x, float z) => x * 0.22f + 24 * Waves(x * 0.011f, z * 0.003f) + 8 * Waves(x * 0.027f + 4, z * 0.005f);

    private static float Height(float x, float z)
    {
        var large = Crest((z + Sway(x, z)) / Distance) * (9.5f + 5 * Waves(x * 0.008f + 9, z * 0.009f));
        var ripples = 0.5f * MathF.Sin((z + 0.7f * Sway(x, z) - x * 0.5f) * 0.35f);
        return large + ripples + 5 * Waves(x * 0.004f, z * 0.004f + 2);
    }

    /// <summary>The height of a dune's profile: 0 in the valley, 1 on the crest, with a steep side behind it.</summary>
    private static float Crest(float phase)
    {
        phase -= MathF.Floor(phase);
        var share = phase < Peak ? phase / Peak : (1 - phase) / (1 - Peak);
        return share * share * (2.2f - 1.2f * share);
    }

    /// <summary>Less of the sky is visible from valleys.</summary>
    private static float Openness(float x, float z, float height)
    {
        var around = (Height(x + 9, z) + Height(x - 9, z) + Height(x, z + 9) + Height(x, z - 9)) / 4;
        return Maths.Clamp01(0.9f - (around - height) * 0.09f);
    }

    /// <summary>A calm mixture of waves that doesn't repeat within the field; -1 to 1.</summary>
    private static float Waves(float x, float y) =>
        0.5f * MathF.Sin(MathF.Tau * (x + 0.37f * MathF.Sin(y * 5.1f))) + 0.3f * MathF.Sin(MathF.Tau * (x * 1.73f - y * 1.31f) + 1)
        + 0.2f * MathF.Sin(MathF.Tau * (x * 0.61f + y * 2.17f) + 2.5f);
}
