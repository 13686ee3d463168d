using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>A text that is laid out and ready to be drawn. Get it from <see cref="Texts"/>, which caches layouts.</summary>
public sealed class TextLayout
{
    /// <summary>Half the height of Inter's capitals, as a share of the size.</summary>
    private const float HalfCapital = 0.364f;

    /// <summary>Distance between lines, as a share of the size.</summary>
    private const float LineHeight = 1.36f;

    private const float Slant = -0.16f;

    private readonly List<TextLine> m_Lines;
    private readonly List<Piece> m_Pieces = [];
    private readonly TextFormat m_Format;

    internal TextLayout(string text, in TextFormat format)
    {
        m_Format = format;
        var rich = format.IsRich && text.AsSpan().IndexOfAny('<', '{') >= 0 ? RichText.Read(text, format.Size) : null;
        Text = rich?.Plain ?? text;
        var builder = new LineBuilder(Text, rich?.Spans ?? [new TextSpan(0)], format);
        m_Lines = builder.Build();
        (IsCutShort, TearsWord) = (builder.IsCutShort, builder.TearsWord);
        foreach (var line in m_Lines) Width = MathF.Max(Width, line.Width);
        Height = m_Lines.Count * format.Size * LineHeight;
        for (var i = 0; i < m_Lines.Count; i++) AddPieces(m_Lines[i], BaselineOf(i));
    }

    /// <summary>The text without its tags.</summary>
    public string Text { get; }

    public float Width { get; }

    public float Height { get; }

    /// <summary>The font size.</summary>
    internal float Size => m_Format.Size;

    /// <summary>The left end of the widest line, which isn't 0 in wrapped text that is centered or aligned to the right.</summary>
    internal float Left => m_Pieces.Count == 0 ? 0 : m_Pieces.Min(piece => piece.X);

    public int LineCount => m_Lines.Count;

    /// <summary>True if the text was too long and ends with an ellipsis.</summary>
    public bool IsCutShort { get; }

    /// <summary>True if a word was too wide for a line and had to be split.</summary>
    public bool TearsWord { get; }

    /// <summary>True if parts of the text are animated, so that it must be redrawn every frame.</summary>
    public bool HasEffects { get; private set; }

    /// <summary>The position of the caret before a character of the first line, from the line's left end.</summary>
    public float CaretAt(int index)
    {
        var x = 0f;
        foreach (var run in m_Lines[0].Runs)
        {
            var isWithin = index >= run.Run.Start && index < run.Run.End;
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                if (isWithin && run.Chars[i] == index) return run.Run.IsRightToLeft ? x + run.Advances[i] : x;
                x += run.Advances[i];
            }
        }

        return m_Lines[0].IsRightToLeft ? 0 : x;
    }

    /// <summary>The character of the first line whose caret position is nearest to x.</summary>
    public int IndexAt(float x)
    {
        var (best, distance) = (0, float.MaxValue);
        for (var i = 0; i <= Text.Length; i++)
        {
            if (i > 0 && i < Text.Length && !LineBreaks.StartsLetter(Text, i)) continue;
            var gap = MathF.Abs(CaretAt(i) - x);
            if (gap >= distance) continue;
            (best, distance) = (i, gap);
        }

        return best;
    }

    /// <summary>Draws the text with its top left corner at the origin of the canvas.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="paint">The color and, for an outline, the stroke.</param>
    /// <param name="usesOwnColors">Whether colored spans keep their color. False for an outline.</param>
    /// <param name="age">Seconds since the text appeared, for the animated effects.</param>
    internal void Draw(SKCanvas canvas, SKPaint paint, bool usesOwnColors, float age)
    {
        var color = paint.Color;
        var outline = paint.Style == SKPaintStyle.Stroke ? paint.StrokeWidth : 0;
        foreach (var piece in m_Pieces)
        {
            if (piece.Glyphs == null) continue;
            if (usesOwnColors && piece.Color is { } own)
                paint.Color = new SKColor(own.R, own.G, own.B, (byte)(own.A * color.Alpha / 255));
            else
                paint.Color = color;
            paint.StrokeWidth = outline + piece.Thickening;
            paint.Style = paint.StrokeWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            if (piece.Effect == TextEffect.None)
            {
                canvas.DrawText(piece.Glyphs, piece.X, piece.Baseline, paint);
                continue;
            }

            canvas.Save();
            var middle = piece.Baseline - HalfCapital * m_Format.Size;
            canvas.Translate(piece.X + piece.Width / 2, middle);
            if (piece.Effect == TextEffect.Shake)
                canvas.Translate(MathF.Sin(age * 71) * m_Format.Size * 0.05f, MathF.Cos(age * 93) * m_Format.Size * 0.05f);
            else
                canvas.Scale(1 + 0.35f * MathF.Exp(-age * 6));
            canvas.DrawText(piece.Glyphs, -piece.Width / 2, piece.Baseline - middle, paint);
            canvas.Restore();
        }

        paint.Color = color;
        paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>The pictures within the text, each with its position and size.</summary>
    internal IEnumerable<(InlinePicture Picture, float X, float Y, float Size, Color? Color)> Pictures
    {
        get
        {
            foreach (var piece in m_Pieces)
            {
                if (piece.Picture is not { } picture) continue;
                var size = piece.Width * 0.94f;
                yield return (picture, piece.X + piece.Width * 0.03f, piece.Baseline - HalfCapital * m_Format.Size - size / 2, size, piece.Color);
            }
        }
    }

    internal bool HasPictures { get; private set; }

    private float BaselineOf(int line) => ((line + 0.5f) * LineHeight + HalfCapital) * m_Format.Size;

    private void AddPieces(TextLine line, float baseline)
    {
        var room = (m_Format.WrapsAt > 0 ? m_Format.WrapsAt : Width) - line.Width;
        var x = m_Format.Align switch
        {
            TextAlign.Center => room / 2,
            TextAlign.Right => room,
            // By default, wrapped right-to-left text is aligned to the right.
            _ => line.IsRightToLeft && m_Format.WrapsAt > 0 ? room : 0,
        };
        foreach (var run in line.Runs)
        {
            var span = run.Run.Span;
            var thickening = (run.Run.Face?.Thickening ?? 0) * m_Format.Size * span.Scale;
            m_Pieces.Add(new Piece(Build(run), x, baseline, run.Width, thickening, span.Color, span.Effect, span.Picture));
            HasEffects |= span.Effect != TextEffect.None;
            HasPictures |= span.Picture != null;
            x += run.Width;
        }
    }

    private SKTextBlob? Build(GlyphRun run)
    {
        if (run.Run.Face is not { } face || run.Glyphs.Length == 0) return null;
        using var font = new SKFont(face.Typeface, m_Format.Size * run.Run.Span.Scale)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            Hinting = SKFontHinting.None,
            // Slant the upright letters, because the fonts' own italics break some letters.
            SkewX = m_Format.Leans ? Slant : 0,
        };
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(run.Glyphs, font, run.Places);
        return builder.Build();
    }

    private readonly record struct Piece(
        SKTextBlob? Glyphs, float X, float Baseline, float Width, float Thickening, Color? Color, TextEffect Effect,
        InlinePicture? Picture);
}
