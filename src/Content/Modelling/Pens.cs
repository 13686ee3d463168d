using SkiaSharp;

namespace Duneshift.Content.Modelling;

/// <summary>Creates paints for pictures. A color is "#RRGGBB" or "#AARRGGBB", a width is in the canvas's units.</summary>
internal static class Pens
{
    public static SKPaint Fill(string color, byte alpha = 255) => new() { IsAntialias = true, Color = Parse(color, alpha) };

    /// <summary>A line with round ends.</summary>
    public static SKPaint Line(string color, float width, byte alpha = 255)
    {
        var line = Band(color, width, alpha);
        line.StrokeCap = SKStrokeCap.Round;
        return line;
    }

    /// <summary>A line with straight ends.</summary>
    public static SKPaint Band(string color, float width, byte alpha = 255) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, Color = Parse(color, alpha),
    };

    private static SKColor Parse(string color, byte alpha)
    {
        var parsed = SKColor.Parse(color);
        return parsed.WithAlpha((byte)(parsed.Alpha * alpha / 255));
    }
}
