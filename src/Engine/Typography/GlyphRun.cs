using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>A shaped run: its glyphs from left to right, with the characters that they belong to.</summary>
internal sealed class GlyphRun(TextRun run, ushort[] glyphs, SKPoint[] places, float[] advances, int[] chars)
{
    public TextRun Run => run;

    public ushort[] Glyphs => glyphs;

    /// <summary>The position of each glyph, relative to the start of the run on the baseline.</summary>
    public SKPoint[] Places => places;

    public float[] Advances => advances;

    /// <summary>The first char of the text that each glyph belongs to.</summary>
    public int[] Chars => chars;

    public float Width { get; } = Sum(advances);

    private static float Sum(float[] advances)
    {
        var width = 0f;
        foreach (var advance in advances) width += advance;
        return width;
    }
}
