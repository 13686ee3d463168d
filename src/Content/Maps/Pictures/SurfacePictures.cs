using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>Seamless pictures, which the shaders mix at several sizes.</summary>
internal static class SurfacePictures
{
    /// <summary>
    /// Stones in tar. Red is their brightness, green and blue their slope across and along the road, alpha their height.
    /// </summary>
    public static Texture Asphalt { get; } = Paint("Asphalt_Data", 512, PaintAsphalt);

    private static Texture Paint(string name, int size, Action<Vector4[], int> paint)
    {
        var values = new Vector4[size * size];
        paint(values, size);
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < values.Length; i++)
        {
            var value = Vector4.Clamp(values[i], Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            for (var channel = 0; channel < 4; channel++) pixels[i * 4 + channel] = (byte)value[channel];
        }

        return Texture.FromPixels(name, size, size, pixels, isColor: false);
    }

    private static void PaintAsphalt(Vector4[] values, int size)
    {
        var coarse = new Cells(21, 90);
        var fine = new Cells(22, 170);
        var heights = new float[size * size];
        for (var i = 0; i < values.Length; i++)
        {
            var (u, v) = (i % size / (float)size, i / size / (float)size);
            var (nearest, second, stone) = coarse.At(u, v);
            var (fineNearest, fineSecond, chip) = fine.At(u, v);
            var edge = Math.Clamp((second - nearest) * 90 * 1.6f, 0, 1);
            var fineEdge = Math.Clamp((fineSecond - fineNearest) * 170 * 1.4f, 0, 1);
            // Some stones are below the tar, and small chips fill the gaps between the large ones.
            var isStone = stone > 0.35f;
            heights[i] = isStone ? edge * (0.6f + 0.4f * stone) : fineEdge * 0.45f;
            values[i].X = isStone ? 0.25f + edge * (0.25f + 0.5f * Fraction(stone * 17)) : 0.18f
                + fineEdge * (0.1f + 0.3f * chip);
            values[i].W = heights[i];
        }

        float Height(int x, int y) => heights[(x + size) % size + (y + size) % size * size];
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                values[x + y * size].Y = 0.5f + (Height(x - 1, y) - Height(x + 1, y)) * 0.5f;
                values[x + y * size].Z = 0.5f + (Height(x, y - 1) - Height(x, y + 1)) * 0.5f;
            }
        }
    }

    private static float Fraction(float value) => value - MathF.Floor(value);
}
