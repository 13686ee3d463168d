using System.Runtime.CompilerServices;
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// A seamless noise texture for all surfaces. Red is fine grain, green medium-sized clouds, blue large patches, alpha a net of
/// cracks.
/// </summary>
internal static class NoisePicture
{
    private const int Size = 256;
    private const int Cells = 26;

    /// <remarks>
    /// This only runs once at the start, too briefly for the runtime to optimise it, so the methods are marked for optimisation.
    /// </remarks>
    public static Texture Draw()
    {
        // A fixed seed, so that the texture is always the same.
        var random = new Random(9);
        var middle = new Waves(random, [4, 8, 16, 32, 64, 128], 0.62f, 1.9f);
        var broad = new Waves(random, [3, 6, 12, 24, 48], 0.5f, 2);
        var centers = new Vector2[Cells];
        for (var i = 0; i < Cells; i++) centers[i] = new Vector2(random.NextSingle(), random.NextSingle());

        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++) pixels[i * 4] = (byte)random.Next(256);
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                var at = new Vector2(x, y) / Size;
                var (m, b) = (middle.At(at), broad.At(at));
                var pixel = pixels.AsSpan((y * Size + x) * 4);
                pixel[1] = ToByte(m);
                pixel[2] = ToByte(b);
                pixel[3] = ToByte(1 - 22 * GapBetweenCells(centers, at + new Vector2(m - 0.5f, b - 0.5f) * 0.1f));
            }
        });
        return Texture.FromPixels("Noise", Size, Size, pixels, isColor: false);
    }

    /// <summary>The difference between the distances to the nearest two centers: 0 on the border between two cells.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float GapBetweenCells(Vector2[] centers, Vector2 at)
    {
        var (nearest, second) = (9f, 9f);
        foreach (var center in centers)
        {
            var way = Vector2.Abs(center - at);
            way -= new Vector2(MathF.Round(way.X), MathF.Round(way.Y));
            var distance = way.Length();
            if (distance < nearest) (nearest, second) = (distance, nearest);
            else if (distance < second) second = distance;
        }

        return second - nearest;
    }

    private static byte ToByte(float share) => (byte)(Maths.Clamp01(share) * 255);

    /// <summary>Several grids of random numbers, each finer and weaker than the one before.</summary>
    private sealed class Waves(Random random, int[] sizes, float decay, float contrast)
    {
        private readonly float[][] m_Grids = Array.ConvertAll(sizes, size =>
        {
            var grid = new float[size * size];
            for (var i = 0; i < grid.Length; i++) grid[i] = random.NextSingle();
            return grid;
        });

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public float At(Vector2 place)
        {
            var (sum, total, strength) = (0f, 0f, 0.5f);
            for (var i = 0; i < sizes.Length; i++)
            {
                sum += strength * Smooth(m_Grids[i], sizes[i], place * sizes[i]);
                total += strength;
                strength *= decay;
            }

            return (sum / total - 0.5f) * contrast + 0.5f;
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        private static float Smooth(float[] grid, int size, Vector2 at)
        {
            var (x, y) = ((int)at.X, (int)at.Y);
            var share = at - new Vector2(x, y);
            share = share * share * (new Vector2(3) - 2 * share);
            return float.Lerp(
                float.Lerp(Value(x, y), Value(x + 1, y), share.X), float.Lerp(Value(x, y + 1), Value(x + 1, y + 1), share.X), share.Y);

            [MethodImpl(MethodImplOptions.AggressiveInlining)]
            float Value(int column, int row) => grid[row % size * size + column % size];
        }
    }
}
