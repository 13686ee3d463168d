using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Duneshift.Engine.Typography;

/// <summary>A font file at one weight, for drawing and for shaping.</summary>
internal sealed class Face
{
    /// <summary>Tables of colored glyphs: CBDT, COLR and sbix.</summary>
    private static readonly uint[] m_PictureTables = [0x43424454, 0x434F4C52, 0x73626978];

    private Face(SKTypeface typeface, Font shaping)
    {
        Typeface = typeface;
        Shaping = shaping;
        UnitsPerEm = Math.Max(1, typeface.UnitsPerEm);
        shaping.SetScale(UnitsPerEm, UnitsPerEm);
        shaping.SetFunctionsOpenType();
        IsColored = m_PictureTables.Any(table => typeface.GetTableSize(table) > 0);
    }

    public SKTypeface Typeface { get; }

    public Font Shaping { get; }

    public int UnitsPerEm { get; }

    /// <summary>True for emoji fonts. Their spaces are as wide as an emoji.</summary>
    public bool IsColored { get; }

    /// <summary>How much thicker the strokes are drawn than in the file, as a share of the font size.</summary>
    public float Thickening { get; private init; }

    public static Face? FromFile(string path, int index = 0)
    {
        var typeface = SKTypeface.FromFile(path, index);
        if (typeface == null) return null;
        // Memory-map the file instead of copying it: some fonts have tens of megabytes.
        using var blob = Blob.FromFile(path);
        return new Face(typeface, new Font(new HarfBuzzSharp.Face(blob, index)));
    }

    public static Face? FromTypeface(SKTypeface typeface, float thickening = 0)
    {
        using var stream = typeface.OpenStream(out var index);
        if (stream == null) return null;
        using var blob = stream.ToHarfBuzzBlob();
        return new Face(typeface, new Font(new HarfBuzzSharp.Face(blob, index))) { Thickening = thickening };
    }

    public bool Has(int character) => Shaping.TryGetNominalGlyph((uint)character, out _);
}
