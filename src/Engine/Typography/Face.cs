using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Duneshift.Engine.Typography;

/// <summary>One font file at one weight, for drawing and for shaping.</summary>
internal sealed class Face
{
    private Face(SKTypeface typeface, Font shaping)
    {
        Typeface = typeface;
        Shaping = shaping;
        UnitsPerEm = Math.Max(1, typeface.UnitsPerEm);
        shaping.SetScale(UnitsPerEm, UnitsPerEm);
        shaping.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }

    public Font Shaping { get; }

    public int UnitsPerEm { get; }

    public static Face? FromFile(string path, int index = 0)
    {
        var typeface = SKTypeface.FromFile(path, index);
        if (typeface == null) return null;
        // Mapping the file spares a copy of fonts that measure tens of megabytes.
        using var blob = Blob.FromFile(path);
        return new Face(typeface, new Font(new HarfBuzzSharp.Face(blob, index)));
    }

    public static Face? FromTypeface(SKTypeface typeface)
    {
        using var stream = typeface.OpenStream(out var index);
        if (stream == null) return null;
        using var blob = stream.ToHarfBuzzBlob();
        return new Face(typeface, new Font(new HarfBuzzSharp.Face(blob, index)));
    }

    public bool Has(int character) => Shaping.TryGetNominalGlyph((uint)character, out _);
}
