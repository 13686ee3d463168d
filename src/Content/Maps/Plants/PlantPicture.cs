using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Maps.Plants;

/// <summary>
/// One picture with all that grows beside a road, in 4 × 4 cells. Red is shade; green is 0 for wood and from 0.3 up for
/// leaves, which there lean down to up; blue says how far they lean to the left or right; alpha is what is there at all.
/// </summary>
internal sealed class PlantPicture
{
    public const int CellSize = 256;

    private const int Columns = 4;
    private const int Size = CellSize * Columns;

    private readonly byte[] m_Pixels = new byte[Size * Size * 4];

    /// <param name="isBare">As in winter: twigs instead of leaves.</param>
    public PlantPicture(bool isBare)
    {
        var sketch = new PlantSketch();
        Draw(PlantCell.Leaves, isBare ? sketch.Twigs : sketch.Puff);
        Draw(PlantCell.Strands, isBare ? sketch.BareStrands : sketch.Strands);
        Draw(PlantCell.Needles, sketch.Needles);
        Draw(PlantCell.Grass, sketch.Grass);
        Draw(PlantCell.Frond, sketch.Frond);
        Draw(PlantCell.Hedge, isBare ? sketch.BareHedge : sketch.Hedge);
        Draw(PlantCell.Scrub, sketch.Scrub);
        Draw(PlantCell.Flowers, sketch.Flowers);
    }

    /// <summary>The corners of a cell, a little inside so that neighbours never shine through.</summary>
    public static (Vector2 Min, Vector2 Max) Corners(int cell)
    {
        const float inset = 1.5f / CellSize;
        var corner = new Vector2(cell % Columns, cell / Columns);
        return ((corner + new Vector2(inset)) / Columns, (corner + new Vector2(1 - inset)) / Columns);
    }

    /// <summary>Shade, lean up, lean right and coverage at a place of the whole picture.</summary>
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

    /// <summary>Gaps take the average color, or smaller versions of the picture would grow dark edges.</summary>
    private static void SpreadIntoGaps(byte[] pixels)
    {
        Span<long> sum = stackalloc long[4];
        for (var i = 0; i < pixels.Length; i += 4)
        {
            if (pixels[i + 3] < 200) continue;
            for (var channel = 0; channel < 3; channel++) sum[channel] += pixels[i + channel];
            sum[3]++;
        }

        for (var i = 0; i < pixels.Length; i += 4)
            for (var channel = 0; channel < 3; channel++)
                if (pixels[i + 3] < 40) pixels[i + channel] = (byte)(sum[channel] / Math.Max(1, sum[3]));
    }
}
