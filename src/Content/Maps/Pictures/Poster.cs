/*
 * Paints a scene in layers onto the canvas it is given, in the coordinates of a picture of 768 ×
 * 432. Later shapes cover earlier ones, so distant things have to be drawn before near ones.
 * Beside turns a place by the road into pixels; the road and its lines are built from it, and
 * callers can use it for the feet of trees and cacti. Outlines end in Fill and the two backgrounds
 * in Fade. Hills and Towers draw from the shared dice, so the order of their calls changes the
 * picture.
 */
using Duneshift.Content.Modelling;
using SkiaSharp;

namespace Duneshift.Content.Maps.Pictures;

/// <summary>Draws flat landscapes with a road that runs to the middle of the horizon.</summary>
internal sealed class Poster(SKCanvas canvas, Dice dice)
{
    private const float Width = 768;
    private const float Height = 432;
    private const float Horizon = Height * 0.6f;
    private const float RoadHalf = 300;

    /// <summary>
    /// A place beside the road: in half widths of it from its middle, and from the horizon (0) to the front (1).
    /// </summary>
    public static SKPoint Beside(float across, float way) =>
        new(Width / 2 + across * RoadHalf * way, Horizon + (Height - Horizon) * way * 0.92f);

    /// <summary>
    /// Reaches 4 pixels below the horizon, so no gap shows where the ground begins; Ground has to
    /// come later to cover that strip.
    /// </summary>
    public void Sky(uint top, uint bottom) => Fade(0, Horizon + 4, top, bottom);

    public void Ground(uint far, uint near) => Fade(Horizon, Height, far, near);

    public void Sun(float x, float y, float radius, uint color)
    {
        using var paint = Paint(color);
        canvas.DrawCircle(x, y, radius, paint);
        // The glow is the same colour at alpha 50 of 255, laid over the disc and 1.7 times as
        // wide.
        paint.Color = paint.Color.WithAlpha(50);
        canvas.DrawCircle(x, y, radius * 1.7f, paint);
    }

    public void Hills(float y, float rise, uint color, int waves)
    {
        using var shape = new SKPathBuilder();
        // The random shift moves both waves sideways, so two rows with equal arguments still
        // differ.
        var shift = dice.Range(0, 6);
        shape.MoveTo(0, Height);
        // The weights 0.6 and 0.4 add up to 1, which keeps the ridge within rise of y. Steps of 8
        // end exactly at 768, so the right edge is reached without a slanted last piece.
        for (var x = 0f; x <= Width; x += 8)
            shape.LineTo(x, y - rise * (0.6f * MathF.Sin(x / Width * waves * 3 + shift)
                + 0.4f * MathF.Sin(x / Width * waves * 7.3f + shift * 2)));
        shape.LineTo(Width, Height);
        Fill(shape, color);
    }

    /// <summary>
    /// Corners go round the edge in order; filling closes the outline, so the first is not
    /// repeated. An empty list throws at corners[0].
    /// </summary>
    public void Shape(uint color, params ReadOnlySpan<(float X, float Y)> corners)
    {
        using var shape = new SKPathBuilder();
        shape.MoveTo(corners[0].X, corners[0].Y);
        foreach (var (x, y) in corners[1..]) shape.LineTo(x, y);
        Fill(shape, color);
    }

    public void Road(uint asphalt, uint lines, bool hasTwoWays)
    {
        // Way 1.1 lies at y 434, just below the picture; way 1 would end at 418 and leave a strip
        // of ground in front of the road.
        var (left, right) = (Beside(-1, 1.1f), Beside(1, 1.1f));
        // Beside shrinks to a single point at the horizon, so the far end gets a fixed width of 6
        // pixels instead.
        Shape(asphalt, (Width / 2 - 3, Horizon), (Width / 2 + 3, Horizon), (right.X, right.Y), (left.X, left.Y));
        Line(lines, -0.94f, 0, 1.1f);
        Line(lines, 0.94f, 0, 1.1f);
        // Dashes grow with nearness: each starts 1.75 times as far down as the last and ends at
        // 1.35 times its start. They start at 0.03, 0.053, 0.092 and so on to 0.86, which makes
        // seven.
        for (var way = 0.03f; way < 1; way *= 1.75f)
        {
            Line(lines, 0.47f, way, way * 1.35f);
            Line(lines, -0.47f, way, way * 1.35f);
            if (!hasTwoWays) Line(lines, 0, way, way * 1.35f);
        }

        if (!hasTwoWays) return;
        // With traffic both ways, two unbroken lines take the place of the dashes in the middle.
        Line(0xFFF2B632, -0.025f, 0, 1.1f);
        Line(0xFFF2B632, 0.025f, 0, 1.1f);
    }

    public void Tree(SKPoint foot, float size, uint color)
    {
        // The trunk ends at 0.6 of the size, inside the crown, whose largest circle reaches down
        // to 0.49 and so hides the cut.
        Shape(0xFF54402C, (foot.X - size * 0.04f, foot.Y), (foot.X - size * 0.03f, foot.Y - size * 0.6f),
            (foot.X + size * 0.03f, foot.Y - size * 0.6f), (foot.X + size * 0.04f, foot.Y));
        using var paint = Paint(color);
        canvas.DrawCircle(foot.X, foot.Y - size * 0.85f, size * 0.36f, paint);
        canvas.DrawCircle(foot.X - size * 0.24f, foot.Y - size * 0.68f, size * 0.26f, paint);
        canvas.DrawCircle(foot.X + size * 0.25f, foot.Y - size * 0.7f, size * 0.25f, paint);
        paint.Color = SKColors.White.WithAlpha(32);
        canvas.DrawCircle(foot.X + size * 0.08f, foot.Y - size * 0.95f, size * 0.2f, paint);
    }

    public void House(float x, float y, float size, uint wall)
    {
        Shape(wall, (x, y), (x, y - size * 0.7f), (x + size, y - size * 0.7f), (x + size, y));
        // The roof starts at 0.66, a little below the top of the wall at 0.7, so the two overlap
        // without a seam.
        Shape(0xFFB5603C, (x - size * 0.08f, y - size * 0.66f), (x + size * 0.5f, y - size),
            (x + size * 1.08f, y - size * 0.66f));
        foreach (var window in (ReadOnlySpan<float>)[0.22f, 0.62f])
            Shape(0xFFFFE1A0, (x + size * window, y - size * 0.22f), (x + size * window, y - size * 0.48f),
                (x + size * (window + 0.16f), y - size * 0.48f), (x + size * (window + 0.16f), y - size * 0.22f));
    }

    public void Mesa(float x, float y, float width, float height, uint color)
    {
        Shape(color, (x, y + 12), (x + width * 0.14f, y - height * 0.45f), (x + width * 0.2f, y - height),
            (x + width * 0.8f, y - height * 0.97f), (x + width * 0.87f, y - height * 0.4f), (x + width, y + 12));
        // Four dark, translucent bands at 0.19, 0.38, 0.57 and 0.76 of the height let the colour
        // of the rock through.
        for (var band = 1; band < 5; band++)
        {
            var level = y - height * band * 0.19f;
            Shape(0x2A50200C, (x + width * 0.16f, level), (x + width * 0.16f, level - 5), (x + width * 0.85f, level - 5),
                (x + width * 0.85f, level));
        }
    }

    public void Cactus(SKPoint foot, float size, uint color)
    {
        using var paint = Paint(color);
        (paint.Style, paint.StrokeWidth, paint.StrokeCap) = (SKPaintStyle.Stroke, size * 0.16f, SKStrokeCap.Round);
        canvas.DrawLine(foot.X, foot.Y, foot.X, foot.Y - size, paint);
        // Arms are thinner than the stem: 0.12 of the size instead of 0.16.
        paint.StrokeWidth *= 0.75f;
        foreach (var (side, from, to) in (ReadOnlySpan<(int, float, float)>)[(-1, 0.4f, 0.75f), (1, 0.5f, 0.88f)])
        {
            // An arm is two strokes, outwards and then up; their round caps fill the corner where
            // they meet.
            canvas.DrawLine(foot.X, foot.Y - size * from, foot.X + side * size * 0.28f, foot.Y - size * from, paint);
            canvas.DrawLine(foot.X + side * size * 0.28f, foot.Y - size * from, foot.X + side * size * 0.28f,
                foot.Y - size * to, paint);
        }
    }

    /// <summary>Towers with lit windows: a far row, or two near ones that leave the road free.</summary>
    public void Towers(int count, float lowest, float highest, uint color, bool isNear)
    {
        for (var i = 0; i < count; i++)
        {
            // Far towers are wider than their share and overlap into a closed row, while near ones
            // leave gaps.
            var width = Width / count * (isNear ? 0.95f : 1.1f);
            var x = i * Width / count;
            // Runs from 0 at the side of the picture to 1 in the middle. The first of 8 near
            // towers gets 0.12, so it keeps 91% of its height and stands 53 pixels below the
            // horizon.
            var towardsMiddle = 1 - MathF.Abs(x + width / 2 - Width / 2) / (Width / 2);
            if (isNear && towardsMiddle > 0.62f) continue;
            var height = dice.Range(lowest, highest) * (isNear ? 1 - towardsMiddle * 0.75f : 1);
            var foot = Horizon + (isNear ? (1 - towardsMiddle) * 60 : 2);
            Shape(color, (x, foot), (x, foot - height), (x + width, foot - height), (x + width, foot));
            for (var y = foot - height + 8; y < foot - 10; y += 11)
                for (var window = x + 6; window < x + width - 8; window += 11)
                    if (dice.Chance(0.38f))
                        Shape(dice.Chance(0.8f) ? 0xFFFFCF7A : 0xFF8FE0F5, (window, y), (window, y + 5), (window + 5, y + 5),
                            (window + 5, y));
        }
    }

    /// <summary>A string of lights across the road, larger towards the front.</summary>
    public void Lanterns(float y, float way)
    {
        using var paint = Paint(0xFFFF7A3A);
        for (var i = -4; i <= 4; i++)
        {
            var x = Width / 2 + i * RoadHalf * 0.25f * way;
            // A parabola that is 0 at the outer lanterns and 25.6 × way in the middle, so the
            // string hangs down between the edges of the road.
            var sag = (16 - i * i) * 1.6f * way;
            paint.Color = new SKColor(0x50FF7A3A);
            canvas.DrawCircle(x, y + sag, 15 * way, paint);
            paint.Color = new SKColor(0xFFFFB25A);
            canvas.DrawCircle(x, y + sag, 8 * way, paint);
        }
    }

    private static SKPaint Paint(uint color) => new() { IsAntialias = true, Color = new SKColor(color) };

    private void Line(uint color, float across, float from, float to)
    {
        const float half = 0.012f;
        var (a, b, c, d) = (Beside(across - half, from), Beside(across + half, from), Beside(across + half, to),
            Beside(across - half, to));
        // Both ends are measured in half widths of the road, so the line narrows towards the
        // horizon as the road does.
        Shape(color, (a.X, a.Y), (b.X, b.Y), (c.X, c.Y), (d.X, d.Y));
    }

    private void Fade(float top, float bottom, uint from, uint to)
    {
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom),
            [new SKColor(from), new SKColor(to)], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, top, Width, bottom - top, paint);
    }

    private void Fill(SKPathBuilder shape, uint color)
    {
        // Detach hands the outline over as a path that is disposed here; the builder stays with
        // the caller.
        using var path = shape.Detach();
        using var paint = Paint(color);
        canvas.DrawPath(path, paint);
    }
}
