using System.Runtime.CompilerServices;
using Duneshift.Engine.Drawing;
using static System.MathF;

namespace Duneshift.Content.Rooms;

/// <summary>Noise for painting walls and floors; it repeats at 1 in both directions.</summary>
internal static class Grain
{
    /// <summary>Paints a picture pixel by pixel. The function returns the surface's color in white light.</summary>
    public static Texture Paint(string name, int width, int height, Func<float, float, Vector3> paint)
    {
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var color = Vector3.Clamp(paint((x + 0.5f) / width, (y + 0.5f) / height), Vector3.Zero, Vector3.One);
                for (var channel = 0; channel < 3; channel++)
                    pixels[(y * width + x) * 4 + channel] = (byte)(Pow(color[channel], 1 / 2.2f) * 255 + 0.5f);
                pixels[(y * width + x) * 4 + 3] = 255;
            }
        });
        return Texture.FromPixels(name, width, height, pixels);
    }

    /// <summary>Soft waves, from 0 to 1.</summary>
    /// <param name="across">How many waves fit in one repetition.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Waves(float u, float v, int across, int seed)
    {
        var (x, y) = (u * across, v * across);
        var (column, row) = ((int)Floor(x), (int)Floor(y));
        (x, y) = (x - column, y - row);
        (x, y) = (x * x * (3 - 2 * x), y * y * (3 - 2 * y));
        return float.Lerp(
            float.Lerp(Chance(column, row), Chance(column + 1, row), x),
            float.Lerp(Chance(column, row + 1), Chance(column + 1, row + 1), x), y);

        float Chance(int i, int j) => Grain.Chance((i % across + across) % across, (j % across + across) % across, seed);
    }

    /// <summary>Several layers of waves, each half as high as the last and twice as fine.</summary>
    public static float Clouds(float u, float v, int across, int layers, int seed)
    {
        var (sum, height) = (0f, 0.5f);
        for (var layer = 0; layer < layers; layer++)
        {
            sum += height * Waves(u, v, across << layer, seed + layer);
            height /= 2;
        }

        return sum / (1 - 2 * height);
    }

    /// <summary>A random number from 0 to 1 that is always the same for a place.</summary>
    public static float Chance(int x, int y, int seed)
    {
        var mixed = (uint)(x * 374761393 + y * 668265263 + seed * 974711);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177;
        return ((mixed ^ (mixed >> 16)) & 0xFFFFFF) / 16777216f;
    }

    /// <summary>1 at an edge, 0 from the given distance on.</summary>
    public static float Near(float distance, float full, float fade) => Math.Clamp((full + fade - distance) / fade, 0, 1);
}
