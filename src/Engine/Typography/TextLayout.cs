using SkiaSharp;

namespace Duneshift.Engine.Typography;

/// <summary>A text set in lines and ready to be drawn. Ask <see cref="Texts"/> for one: it keeps those in use.</summary>
public sealed class TextLayout
{
    /// <summary>From the middle of Inter's capitals down to the baseline, as a share of the size.</summary>
    private const float HalfCapital = 0.364f;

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
        Height = m_Lines.Count * format.Size * format.LineHeight;
        for (var i = 0; i < m_Lines.Count; i++) AddPieces(m_Lines[i], BaselineOf(i));
    }

    /// <summary>What is read: the text without its tags.</summary>
    public string Text { get; }

    public float Width { get; }

    public float Height { get; }

    /// <summary>Height of the type.</summary>
    internal float Size => m_Format.Size;

    /// <summary>Where the widest line begins: lines that wrap may stand in the middle or at the right.</summary>
    internal float Left => m_Pieces.Count == 0 ? 0 : m_Pieces.Min(piece => piece.X);

    public int LineCount => m_Lines.Count;

    /// <summary>It ends with an ellipsis for want of room.</summary>
    public bool IsCutShort { get; }

    /// <summary>A word goes on in the next line, as it is wider than one.</summary>
    public bool TearsWord { get; }

    /// <summary>Whether parts of it move, so that it must be drawn anew each frame.</summary>
    public bool HasEffects { get; private set; }

    /// <summary>The place before a char of the first line, from the line's left end.</summary>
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

    /// <summary>The char of the first line at whose start a caret stands nearest to this place.</summary>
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

    /// <summary>Draws the text with its top left corner at the canvas's origin.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="paint">Color and, for an outline, stroke.</param>
    /// <param name="usesOwnColors">Whether colored spans keep their color; an outline covers them too.</param>
    /// <param name="age">Seconds since the text appeared, for its effects.</param>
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

    /// <summary>The pictures within the text, each with its square.</summary>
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

    private float BaselineOf(int line) => ((line + 0.5f) * m_Format.LineHeight + HalfCapital) * m_Format.Size;

    private void AddPieces(TextLine line, float baseline)
    {
        var room = (m_Format.WrapsAt > 0 ? m_Format.WrapsAt : Width) - line.Width;
        var x = m_Format.Align switch
        {
            TextAlign.Center => room / 2,
            TextAlign.Right => room,
            // A paragraph that reads from the right begins there when it wraps.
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
            // The fonts' own italics break some letters, so the upright ones are slanted.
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
