/*
 * Draws posters, road signs and price lists into one picture, so that a single material can serve
 * them all. Each drawing method passes its work to Draw, which moves the canvas to the next free
 * board, clips to it and counts on; the order of calls therefore gives the boards their numbers.
 * Corners turns such a number into texture coordinates. Finish copies the picture out and must be
 * called before Dispose.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>Posters and road signs of a map, side by side in one picture of 2 × 6 boards, each twice as wide as high.</summary>
internal sealed class Boards : IDisposable
{
    private const int Columns = 2;
    private const int Rows = 6;
    private const int Width = 512;
    private const int Height = 256;

    /// <summary>Width of the arrow at the right of a road sign.</summary>
    private const float ArrowRoom = 125;

    private readonly SKBitmap m_Bitmap =
        new(new SKImageInfo(Width * Columns, Height * Rows, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKCanvas m_Canvas;
    /// <summary>
    /// The number of boards drawn, which is also the number of the next one. The picture has room
    /// for 12, numbered 0 to 11.
    /// </summary>
    private int m_Count;

    public Boards() => m_Canvas = new SKCanvas(m_Bitmap);

    /// <summary>Lower left and upper right corner of a board in the picture.</summary>
    public static (Vector2 Min, Vector2 Max) Corners(int board)
    {
        // Two pixels are left out at each edge, so that filtering does not draw in the colours of
        // the neighbouring board.
        var inset = new Vector2(2f / Width, 2f / Height);
        var corner = new Vector2(board % Columns, board / Columns);
        var size = new Vector2(Columns, Rows);
        // Rows count downwards, so the lower left corner has the larger second value: board 7, in
        // column 1 and row 3, runs from about (0.502, 0.665) to (0.998, 0.501).
        return ((corner + new Vector2(inset.X, 1 - inset.Y)) / size, (corner + new Vector2(1 - inset.X, inset.Y)) / size);
    }

    /// <summary>A poster: a name in large letters above a line in small ones, on a gradient with a few shapes.</summary>
    public Boards Poster(string name, string line, uint from, uint to, uint shape)
    {
        Draw(canvas =>
        {
            using var ground = new SKPaint();
            ground.Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(Width, Height),
                [new SKColor(from), new SKColor(to)], SKShaderTileMode.Clamp);
            canvas.DrawRect(0, 0, Width, Height, ground);
            using var ring = new SKPaint
            {
                IsAntialias = true, Color = new SKColor(shape), Style = SKPaintStyle.Stroke, StrokeWidth = 18,
            };
            for (var i = 0; i < 3; i++) canvas.DrawCircle(Width * 0.84f, Height * 0.3f, 40 + i * 42, ring);
            // The ground again, thinly, behind the words, which would be lost among the rings.
            using var veil = new SKPaint();
            // Clear above 46 and at full strength from 92 down, because the clamp carries the last
            // colour on. Both lines of text have their baselines below that.
            veil.Shader = SKShader.CreateLinearGradient(new SKPoint(0, Height * 0.18f), new SKPoint(0, Height * 0.36f),
                [new SKColor(to).WithAlpha(0), new SKColor(to).WithAlpha(210)], SKShaderTileMode.Clamp);
            canvas.DrawRect(0, 0, Width, Height, veil);
            Write(canvas, name, 34, 150, 104);
            Write(canvas, line, 38, 208, 38);
        });
        return this;
    }

    /// <summary>A road sign with two places and an arrow.</summary>
    public Boards Direction(string first, string second, uint color)
    {
        Draw(canvas =>
        {
            canvas.Clear(new SKColor(color));
            using var rim = new SKPaint
            {
                IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 7,
            };
            canvas.DrawRoundRect(10, 10, Width - 20, Height - 20, 18, 18, rim);
            // ArrowRoom ends the text at 387, and the arrow begins at 406.
            Write(canvas, first, 40, 100, 62, ArrowRoom);
            Write(canvas, second, 40, 178, 62, ArrowRoom);
            // The tip at 194 lies below the shaft, as y grows downwards, so the arrow points down.
            using var arrow = new SKPathBuilder();
            arrow.MoveTo(440, 194);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-34, 0), (-12, 0), (-12, -70), (12, -70), (12, 0), (34, 0)])
                arrow.LineTo(440 + x, 150 + y);

            using var path = arrow.Detach();
            using var fill = new SKPaint { IsAntialias = true, Color = SKColors.White };
            canvas.DrawPath(path, fill);
        });
        return this;
    }

    /// <summary>The prices of a filling station, for a face with sides of 5 : 4.</summary>
    public Boards Prices(params (string Fuel, string Price)[] rows)
    {
        Draw(canvas =>
        {
            // The list is laid out 512 wide and 409.6 high and squeezed by 0.625 into the board. A
            // face of 5 : 4 stretches it back, so the letters look right there.
            const float height = Width * 0.8f;
            canvas.Clear(new SKColor(0xFF20242A));
            canvas.Scale(1, Height / height);
            using var small = InterFont.Bold(62);
            using var large = InterFont.Bold(104);
            using var name = new SKPaint { IsAntialias = true, Color = SKColors.White };
            using var amount = new SKPaint { IsAntialias = true, Color = new SKColor(0xFFFFC24D) };
            for (var i = 0; i < rows.Length; i++)
            {
                // Text is placed by its baseline, hence 36 below the middle of the row: three rows
                // give about 104, 241 and 377.
                var y = height * (i + 0.5f) / rows.Length + 36;
                canvas.DrawText(rows[i].Fuel, 24, y, SKTextAlign.Left, small, name);
                canvas.DrawText(rows[i].Price, Width - 24, y, SKTextAlign.Right, large, amount);
            }
        });
        return this;
    }

    public Texture Finish() => Texture.FromPixels("Boards", m_Bitmap.Width, m_Bitmap.Height, m_Bitmap.GetPixelSpan().ToArray());

    public void Dispose()
    {
        m_Canvas.Dispose();
        m_Bitmap.Dispose();
    }

    private static void Write(SKCanvas canvas, string text, float x, float y, float size, float reserved = 28)
    {
        using var font = InterFont.Bold(size);
        var room = Width - x - reserved;
        // Shrinks text that is too wide but never enlarges it: with room for 450, a name measuring
        // 600 at size 104 is written at 78.
        font.Size *= MathF.Min(1, room / font.MeasureText(text));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }

    private void Draw(Action<SKCanvas> draw)
    {
        m_Canvas.Save();
        m_Canvas.Translate(m_Count % Columns * Width, m_Count / Columns * Height);
        // Clear fills only the clip, so without this a road sign or price list would wipe the
        // boards drawn before it.
        m_Canvas.ClipRect(new SKRect(0, 0, Width, Height));
        draw(m_Canvas);
        // Also undoes the scale set by Prices, so the next board starts from the plain canvas.
        m_Canvas.Restore();
        m_Count++;
    }
}
