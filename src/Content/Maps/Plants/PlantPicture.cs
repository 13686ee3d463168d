using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Maps.Plants;

/// <summary>
/// One picture for all plants beside a road, in 4 × 4 cells. Red is shade. Green is 0 for wood, and from 0.3 up for leaves, where
/// it also is their vertical slope. Blue is their sideways slope, alpha the coverage.
/// </summary>
internal sealed class PlantPicture
{
    public const int CellSize = 256;

    private const int Columns = 4;
    private const int Size = CellSize * Columns;

    private readonly byte[] m_Pixels = new byte[Size * Size * 4];

    /// <param name="isBare">Whether it has twigs instead of leaves, for winter.</param>
    public PlantPicture(bool isBare)
    {
        var sketch = new PlantSketch();
        Draw(PlantCell.Leaves, isBare ? sketch.Twigs : sketch.Puff);
        Draw(PlantCell.Strands, isBare ? sketch.BareStrands : sketch.Strands);
        Draw(PlantCell.Needles, sketch.Needles);
        Draw(PlantCell.Grass, sketch.Grass);
        Draw(PlantCell.Frond, sketch.Frond);
        Draw(PlantCell.Scrub, sketch.Scrub);
        Draw(PlantCell.Flowers, sketch.Flowers);
    }

    /// <summary>The corners of a cell, slightly inside, so that neighbouring cells don't show.</summary>
    public static (Vector2 Min, Vector2 Max) Corners(int cell)
    {
        const float inset = 1.5f / CellSize;
        var corner = new Vector2(cell % Columns, cell / Columns);
        return ((corner + new Vector2(inset)) / Columns, (corner + new Vector2(1 - inset)) / Columns);
    }

    /// <summary>Shade, slope up, slope right and coverage at a point of the whole picture.</summary>
    public Vector4 At(Vector2 place)
    {
        var x = Math.Clamp((int)(place.X * Size), 0, Size - 1);
        var y = Math.Clamp((int)(place.Y * Size), 0, Size - 1);
        var pixel = m_Pixels.AsSpan((x + y * Size) * 4, 4);
        return new Vector4(pixel[0], pixel[1], pixel[2], pixel[3]) / 255;
    }

    public void Fill(int cell, byte[] pixels)
    {
        var (left, top) = (cell % Columns * CellSize, cell / Columns * CellSize);
        SpreadIntoGaps(pixels);
        for (var y = 0; y < CellSize; y++)
            pixels.AsSpan(y * CellSize * 4, CellSize * 4).CopyTo(m_Pixels.AsSpan((left + (top + y) * Size) * 4));
    }

    public Texture Finish(string name) => Texture.FromPixels(name, Size, Size, m_Pixels, isColor: false);

    private void Draw(PlantCell cell, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(CellSize, CellSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            draw(canvas);
        }

        var pixels = bitmap.GetPixelSpan().ToArray();
        for (var i = 0; i < pixels.Length; i += 4)
            for (var channel = 0; channel < 3; channel++)
                if (pixels[i + 3] > 0) pixels[i + channel] = (byte)Math.Min(255, pixels[i + channel] * 255 / pixels[i + 3]);
        Fill((int)cell, pixels);
    }

    /// <summary>
    /// Fills transparent gaps with the color next to them, which would otherwise change the plants' outlines at a distance.
    /// </summary>
    private static void SpreadIntoGaps(byte[] pixels)
    {
        const int reach = 24;
        var known = new bool[CellSize * CellSize];
        for (var i = 0; i < known.Length; i++) known[i] = pixels[i * 4 + 3] > 150;
        var fresh = new List<int>();
        Span<int> sum = stackalloc int[3];
        for (var pass = 0; pass < reach; pass++)
        {
            fresh.Clear();
            for (var i = 0; i < known.Length; i++)
            {
                if (known[i]) continue;
                sum.Clear();
                var count = 0;
                foreach (var neighbour in (ReadOnlySpan<int>)[i - 1, i + 1, i - CellSize, i + CellSize])
                {
                    if (neighbour < 0 || neighbour >= known.Length || !known[neighbour]) continue;
                    for (var channel = 0; channel < 3; channel++) sum[channel] += pixels[neighbour * 4 + channel];
                    count++;
                }

                if (count == 0) continue;
                for (var channel = 0; channel < 3; channel++) pixels[i * 4 + channel] = (byte)(sum[channel] / count);
                fresh.Add(i);
            }

            foreach (var i in fresh) known[i] = true;
        }
    }
}
