using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Duneshift.Engine.Typography;

/// <summary>One font file at one weight, for drawing and for shaping.</summary>
internal sealed class Face
{
    /// <summary>The tables of pictures: CBDT, COLR and sbix.</summary>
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

    /// <summary>Its characters are emojis with colors of their own, and its spaces as wide as they.</summary>
    public bool IsColored { get; }

    /// <summary>What the letters' strokes gain over those of the file, as a share of the font's size.</summary>
    public float Thickening { get; private init; }

    public static Face? FromFile(string path, int index = 0)
    {
        var typeface = SKTypeface.FromFile(path, index);
        if (typeface == null) return null;
        // Mapping the file spares a copy of fonts that measure tens of megabytes.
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
