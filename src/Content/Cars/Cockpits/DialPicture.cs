/*
 * Paints a row of square cells into one bitmap, so that several instrument faces can share a
 * single texture. The caller gives the number of cells, then calls Add or AddMap once for each
 * cell, and Finish when all are drawn. Both drawing methods work in the cell at m_Next, move it on
 * by one and return the cell's horizontal share of the picture, which the caller needs for its
 * texture coordinates. Angle places the values, with 0 degrees at the top and positive angles
 * clockwise.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Draws the faces of instruments side by side into one picture.</summary>
internal sealed class DialPicture : IDisposable
{
    public const float StartAngle = -120;
    public const float EndAngle = 120;
    private const int Size = 256;

    private static readonly SKColor m_White = new(236, 238, 234);
    private static readonly SKColor m_Red = new(232, 62, 38);

    private readonly SKBitmap m_Bitmap;
    private readonly SKCanvas m_Canvas;
    private readonly int m_Count;
    private int m_Next;

    /// <summary>
    /// The count fixes the bitmap's width and divides the returned shares, so it has to cover all
    /// later calls. A call beyond it would draw outside the bitmap and return shares above 1.
    /// </summary>
    public DialPicture(int count)
    {
        m_Count = count;
        m_Bitmap = new SKBitmap(new SKImageInfo(Size * count, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        m_Canvas = new SKCanvas(m_Bitmap);
        m_Canvas.Clear(new SKColor(10, 11, 12));
    }

    /// <summary>Draws a dial and returns its position in the picture, from 0 to 1.</summary>
    /// <param name="last">Value of the last mark.</param>
    /// <param name="step">From one number to the next.</param>
    /// <param name="redFrom">The value at which the red zone begins; above the last mark for none.</param>
    public (float From, float To) Add(float last, float step, string unit, float redFrom, SKColor accent, bool isRing = false)
    {
        m_Canvas.Save();
        // Puts the origin in the middle of the cell, for the third one at 2 * 256 + 128 = 640.
        // Restore takes this back, or the shifts would add up from cell to cell.
        m_Canvas.Translate(m_Next * Size + Size / 2f, Size / 2f);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Color = accent };
        m_Canvas.DrawCircle(0, 0, 122, line);
        var ring = new SKRect(-112, -112, 112, 112);
        line.StrokeWidth = isRing ? 14 : 7;
        line.Color = isRing ? accent.WithAlpha(70) : new SKColor(40, 43, 46);
        // Skia counts arc angles from the right-hand side, Angle from the top, hence the 90
        // degrees taken off.
        m_Canvas.DrawArc(ring, StartAngle - 90, EndAngle - StartAngle, false, line);
        if (redFrom < last)
        {
            line.Color = m_Red;
            var from = Angle(redFrom, last);
            m_Canvas.DrawArc(ring, from - 90, EndAngle - from, false, line);
        }

        using var text = new SKPaint { IsAntialias = true, Color = m_White };
        // Only the starting size. It shrinks until the widest number and a gap of 6 fit the chord
        // between two neighbours. With a last mark of 8 and a step of 1, they are 30 degrees
        // apart, and the chord is 2 * sin(15°) = 0.52 times their distance from the middle.
        using var font = InterFont.Bold(27);
        // The two numbers beside the top have the least room.
        var apart = 2 * MathF.Sin((EndAngle - StartAngle) * step / last * MathF.PI / 360);
        while (apart * Reach(last) < font.MeasureText($"{last:0}") + 6) font.Size--;
        // Goes in half steps, so 8 with a step of 1 gives 17 marks, 9 of them numbered. The small
        // allowance keeps the last mark when the sum has drifted a little above it.
        for (var mark = 0f; mark <= last + 0.01f; mark += step / 2)
        {
            var isNumbered = Math.Abs(mark / step - MathF.Round(mark / step)) < 0.01f;
            var (sin, cos) = MathF.SinCos(Angle(mark, last) * MathF.PI / 180);
            line.Color = mark >= redFrom ? m_Red : m_White;
            line.StrokeWidth = isNumbered ? 5 : 2.5f;
            var inner = isNumbered ? 94 : 103;
            // The canvas has y pointing down, hence the minus before the cosine. The first mark,
            // at -120 degrees, lands at the lower left.
            m_Canvas.DrawLine(sin * 116, -cos * 116, sin * inner, -cos * inner, line);
            if (isNumbered)
                m_Canvas.DrawText(
                    FormattableString.Invariant($"{mark:0}"), sin * Reach(mark), -cos * 77 + font.Size * 0.36f, SKTextAlign.Center, font, text);
        }

        font.Size = 17;
        text.Color = m_White.WithAlpha(170);
        m_Canvas.DrawText(unit, 0, 100, SKTextAlign.Center, font, text);
        m_Canvas.Restore();
        // The tuple is evaluated from left to right, so the first item still has the old m_Next.
        // The second of three cells returns 1/3 and 2/3.
        return ((float)m_Next / m_Count, (float)++m_Next / m_Count);

        // Wide numbers are further in, so that they don't touch their marks.
        float Reach(float value) => 88 - font.MeasureText(FormattableString.Invariant($"{value:0}")) / 2;
    }

    /// <summary>Draws a road map with the route, for displays.</summary>
    public (float From, float To) AddMap(SKColor accent)
    {
        m_Canvas.Save();
        m_Canvas.Translate(m_Next * Size, 0);
        // The streets run past the edges of the cell and would otherwise be painted over its
        // neighbours.
        m_Canvas.ClipRect(new SKRect(0, 0, Size, Size));
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Color = new SKColor(46, 62, 78) };
        for (var i = -2; i < 12; i++)
        {
            m_Canvas.DrawLine(i * 34, -10, i * 34 - 60, Size + 10, line);
            m_Canvas.DrawLine(-10, i * 38, Size + 10, i * 38 + 44, line);
        }

        using var shape = new SKPathBuilder();
        shape.MoveTo(70, Size);
        shape.CubicTo(90, 170, 150, 170, 150, 110);
        shape.CubicTo(150, 60, 190, 40, Size, 30);
        using var way = shape.Detach();
        line.StrokeWidth = 11;
        line.Color = accent;
        m_Canvas.DrawPath(way, line);
        using var mark = new SKPaint { IsAntialias = true, Color = m_White };
        m_Canvas.DrawCircle(104, 180, 11, mark);
        m_Canvas.Restore();
        return ((float)m_Next / m_Count, (float)++m_Next / m_Count);
    }

    /// <summary>
    /// Reads the pixels as they are now, so it belongs after the last drawing call and before
    /// Dispose.
    /// </summary>
    public Texture Finish(string name) => Texture.FromPixels(name, m_Bitmap.Width, m_Bitmap.Height, m_Bitmap.Bytes);

    public void Dispose()
    {
        m_Canvas.Dispose();
        m_Bitmap.Dispose();
    }

    private static float Angle(float value, float last) => StartAngle + (EndAngle - StartAngle) * value / last;
}
