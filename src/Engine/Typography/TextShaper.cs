using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Duneshift.Engine.Typography;

/// <summary>Converts runs of characters into positioned glyphs.</summary>
internal static class TextShaper
{
    /// <summary>Tightens the heaviest weight, which looks loose at its normal spacing.</summary>
    private const float HeavyTracking = -0.026f;

    private const float ThousandsGap = 0.13f;

    /// <summary>With digits of equal width, so that changing numbers don't jitter.</summary>
    private static readonly Feature[] m_Features =
        [new(Tag.Parse("kern")), new(Tag.Parse("tnum")), new(Tag.Parse("calt"))];

    /// <summary>For text in capitals, with punctuation at their height.</summary>
    private static readonly Feature[] m_CapitalFeatures =
        [new(Tag.Parse("kern")), new(Tag.Parse("tnum")), new(Tag.Parse("calt")), new(Tag.Parse("case"))];

    private static readonly Buffer m_Buffer = new();

    public static GlyphRun Shape(string text, in TextRun run, in TextFormat format)
    {
        var size = format.Size * run.Span.Scale;
        if (run.Span.Picture != null) return new GlyphRun(run, [], [], [PictureWidth(size)], [run.Start]);
        if (run.Face is not { } face) return new GlyphRun(run, [], [], [], []);

        m_Buffer.ClearContents();
        // Pass the whole text: the characters around the run decide how letters at its ends join.
        m_Buffer.AddUtf16(text.AsSpan(), run.Start, run.End - run.Start);
        m_Buffer.Direction = run.IsRightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        m_Buffer.GuessSegmentProperties();
        var chars = text.AsSpan(run.Start, run.End - run.Start);
        face.Shaping.Shape(m_Buffer, IsInCapitals(chars) ? m_CapitalFeatures : m_Features);

        var infos = m_Buffer.GetGlyphInfoSpan();
        var positions = m_Buffer.GetGlyphPositionSpan();
        var glyphs = new ushort[infos.Length];
        var places = new SKPoint[infos.Length];
        var advances = new float[infos.Length];
        var starts = new int[infos.Length];
        var unit = size / face.UnitsPerEm;
        var tracking = (format.Tracking + (format.Weight == FontWeight.ExtraBold ? HeavyTracking : 0)) * size;
        // Extra spacing would tear joined letters apart.
        if (run.IsRightToLeft || IsJoined(chars)) tracking = 0;
        var x = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            starts[i] = (int)infos[i].Cluster;
            places[i] = new SKPoint(x + positions[i].XOffset * unit, -positions[i].YOffset * unit);
            advances[i] = positions[i].XAdvance * unit + (positions[i].XAdvance > 0 ? tracking : 0);
            if (format.GroupsDigits && EndsThousands(text, starts[i])) advances[i] += ThousandsGap * size;
            x += advances[i];
        }

        return new GlyphRun(run, glyphs, places, advances, starts);
    }

    public static float PictureWidth(float size) => size * 1.12f;

    private static bool IsInCapitals(ReadOnlySpan<char> chars)
    {
        foreach (var letter in chars)
            if (char.IsLower(letter)) return false;
        return true;
    }

    /// <summary>The letters of Indian scripts are joined by a line at the top.</summary>
    private static bool IsJoined(ReadOnlySpan<char> chars)
    {
        foreach (var letter in chars)
            if (letter is >= '\u0900' and <= '\u0DFF') return true;
        return false;
    }

    private static bool EndsThousands(string text, int digit)
    {
        if (!char.IsAsciiDigit(text[digit])) return false;
        var behind = 0;
        while (digit + behind + 1 < text.Length && char.IsAsciiDigit(text[digit + behind + 1])) behind++;
        if (behind == 0 || behind % 3 != 0) return false;
        // Don't group decimals, as in "0.1234", or the port of an address.
        var start = digit;
        while (start > 0 && char.IsAsciiDigit(text[start - 1])) start--;
        return start == 0 || text[start - 1] is not ('.' or ',' or ':');
    }
}
