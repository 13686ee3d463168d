/*
 * Paints plant parts as data rather than as finished colors, with shade and slopes in the channels
 * that Paint fills. PlantPicture makes one sketch per picture and passes its public methods a
 * cleared canvas, one cell each. They place their shapes through the private helpers, which work
 * in pixels with y pointing down. One seeded dice serves them all, so a changed number of rolls in
 * one drawing also alters those drawn after it. Later shapes cover earlier ones, which makes the
 * order of the loops part of the look.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using SkiaSharp;

namespace Duneshift.Content.Maps.Plants;

/// <summary>Draws leaves, needles, blades and twigs into one cell of a <see cref="PlantPicture"/>.</summary>
internal sealed class PlantSketch
{
    private const float Size = PlantPicture.CellSize;
    private const float Middle = Size / 2;

    /// <summary>
    /// Twigs and Puff take different numbers of rolls, so even cells drawn by the same method
    /// afterwards differ between the bare and the green picture.
    /// </summary>
    private readonly Dice m_Dice = new(4);

    /// <summary>A round clump of leaves, lighter and facing up at its top.</summary>
    public void Puff(SKCanvas canvas) => Clump(canvas, count: 1150, length: 11, width: 4, reach: 0.94f);

    /// <summary>Hanging twigs with narrow leaves.</summary>
    public void Strands(SKCanvas canvas) => HangingStrands(canvas, leaves: 34);

    /// <summary>
    /// With no leaves the inner loop is skipped, and with it the division by their number.
    /// </summary>
    public void BareStrands(SKCanvas canvas) => HangingStrands(canvas, leaves: 0);

    /// <summary>A drooping bough of needles, its stem along the cell's middle.</summary>
    public void Needles(SKCanvas canvas)
    {
        using (var stem = Paint(0.35f, 0, 0, isLeaf: false, 5)) canvas.DrawLine(Middle, Size - 4, Middle, 14, stem);
        for (var i = 0; i < 46; i++)
        {
            var way = i / 46f;
            var y = Size - 6 - way * (Size - 20);
            // Side twigs get shorter towards the tip: about 122 pixels at the foot, 29 at the last
            // of the 46 steps.
            var length = (1 - way * 0.78f) * Middle * 0.95f;
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                for (var needle = 0; needle < 16; needle++)
                {
                    var out_ = needle / 16f;
                    // Each side twig rises by 0.42 of its length. Its needles are drawn from the
                    // stem outwards, so the lighter outer ones lie on top.
                    var (x, height) = (Middle + side * length * out_, y - length * 0.42f * out_);
                    var angle = m_Dice.Range(-1, 1);
                    using var paint = Paint(0.35f + 0.35f * out_ + m_Dice.Range(-0.1f, 0.15f), side * 0.3f, 0.6f, isLeaf: true,
                        2.8f);
                    canvas.DrawLine(x, height, x + side * 10 * MathF.Cos(angle), height - 10 * MathF.Sin(angle + 0.5f), paint);
                }
            }
        }
    }

    public void Grass(SKCanvas canvas) => Blades(canvas, 95, 0.5f);

    public void Flowers(SKCanvas canvas)
    {
        Blades(canvas, 60, 0.35f);
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (m_Dice.Range(18, Size - 18), m_Dice.Range(60, 170));
            using (var stem = Paint(0.6f, 0, 0.5f, isLeaf: true, 2)) canvas.DrawLine(x, y, x + m_Dice.Range(-10, 10), Size, stem);
            // Petals have green 0 like wood, so they don't count as leaves, though their stems do.
            // They come after the stem and cover its upper end.
            using var petal = Paint(m_Dice.Range(0.75f, 1), 0, 0, isLeaf: false);
            for (var leaf = 0; leaf < 6; leaf++)
            {
                var (sin, cos) = MathF.SinCos(leaf * MathF.Tau / 6);
                canvas.DrawCircle(x + cos * 4.5f, y + sin * 3.5f, 3.6f, petal);
            }
        }
    }

    /// <summary>A palm leaf, its stem at the bottom.</summary>
    public void Frond(SKCanvas canvas)
    {
        using (var stem = Paint(0.8f, 0, 0.8f, isLeaf: true, 5)) canvas.DrawLine(Middle, Size, Middle, 8, stem);
        for (var i = 0; i < 44; i++)
        {
            var way = i / 44f;
            var y = Size - 6 - way * (Size - 14);
            // The sine widens the frond from 46 pixels at the foot to a little over 100 shortly
            // before the middle; the last factor narrows it to about 40 at the tip.
            var length = Middle * 0.94f * MathF.Sin(MathF.Min(1, way * 1.6f + 0.25f) * MathF.PI / 2) * (1 - way * way * 0.7f);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                using var shape = new SKPathBuilder();
                shape.MoveTo(Middle, y + 3.5f);
                shape.QuadTo(Middle + side * length * 0.5f, y - length * 0.32f - 4, Middle + side * length, y - length * 0.25f);
                shape.QuadTo(Middle + side * length * 0.5f, y - length * 0.2f + 2.5f, Middle, y - 3.5f);
                using var path = shape.Detach();
                using var paint = Paint(0.5f + m_Dice.Range(-0.12f, 0.3f), side * 0.5f, 0.7f, isLeaf: true);
                canvas.DrawPath(path, paint);
            }
        }
    }

    /// <summary>A dry, thorny bush.</summary>
    public void Scrub(SKCanvas canvas)
    {
        // An angle of 1.57 is straight up. Two levels of forks give 1 + 3 + 9 = 13 lines per stem,
        // and the leaves follow so that they cover the wood.
        for (var i = 0; i < 34; i++)
            Branch(canvas, Middle + m_Dice.Range(-16, 16), Size - 4, 1.57f + m_Dice.Range(-1.25f, 1.25f),
                m_Dice.Range(60, 105), 3, 2);
        Clump(canvas, count: 330, length: 10, width: 3, reach: 0.86f);
    }

    public void Twigs(SKCanvas canvas)
    {
        // Three levels of forks give 40 lines per branch. The starts are spread wide, to fill the
        // cell without any leaves.
        for (var i = 0; i < 15; i++)
            Branch(canvas, Middle + m_Dice.Range(-80, 80), Size - m_Dice.Range(10, 90), 1.57f + m_Dice.Range(-0.9f, 0.9f),
                m_Dice.Range(50, 78), 2.4f, 3);
    }

    private void Clump(SKCanvas canvas, int count, float length, float width, float reach)
    {
        // Random phases for the three waves in the outline, rolled once so that all leaves of a
        // clump share the same rim.
        var bulges = Enumerable.Range(0, 3).Select(_ => m_Dice.Range(0, MathF.Tau)).ToArray();
        for (var i = 0; i < count; i++)
        {
            // Outer leaves first, so that the inner ones are in front.
            var angle = m_Dice.Range(0, MathF.Tau);
            // The waves add up to at most 0.16, so the rim stays between 0.68 and 1 times the
            // reach.
            var rim = reach * (0.84f + 0.07f * MathF.Sin(angle * 3 + bulges[0]) + 0.05f * MathF.Sin(angle * 5 + bulges[1])
                + 0.04f * MathF.Sin(angle * 9 + bulges[2]));
            // The square root spreads leaves evenly over the area instead of crowding them in the
            // middle. The last factor falls from 1.05 to 0.8 of the rim.
            var distance = rim * MathF.Sqrt(m_Dice.Range(0, 1)) * (1.05f - 0.25f * i / count);
            var (sin, cos) = MathF.SinCos(angle);
            var (right, up) = (cos * distance, sin * distance);
            var shade = 0.42f + 0.24f * i / count + 0.26f * up + m_Dice.Range(-0.1f, 0.12f);
            // A leaf points up when not turned, so 90 minus the angle makes it point outwards: 0
            // is right and needs a quarter turn. Its place in the clump doubles as its slope,
            // which lights the clump like a ball.
            Leaf(canvas, Middle + right * Middle, Middle - up * Middle, 90 - angle * Maths.ToDegrees + m_Dice.Range(-55, 55),
                length * m_Dice.Range(0.8f, 1.25f), width * m_Dice.Range(0.8f, 1.2f), shade, right, up);
        }
    }

    private void HangingStrands(SKCanvas canvas, int leaves)
    {
        for (var i = 0; i < 46; i++)
        {
            var x = m_Dice.Range(14, Size - 14);
            // This is the y of the lower end, not a distance. Strands at the sides end higher, at
            // 0.69 of what they would reach in the middle.
            var length = m_Dice.Range(0.6f, 0.97f) * Size * (1 - MathF.Abs(x - Middle) / Size * 0.7f);
            var drift = m_Dice.Range(-12, 12);
            using (var twig = Paint(0.5f, 0, 0, isLeaf: false, 1.8f)) canvas.DrawLine(x, 4, x + drift, length, twig);
            for (var leaf = 0; leaf < leaves; leaf++)
            {
                var way = leaf / (float)leaves;
                // Leaves follow the slanted twig and hang down, as 180 degrees turns them over.
                // Their upward slope falls from 0.4 to just below 0 at the end.
                Leaf(canvas, x + drift * way, 6 + (length - 6) * way, 180 + m_Dice.Range(-38, 38), m_Dice.Range(11, 17), 2.6f,
                    0.42f + 0.4f * i / 46 + m_Dice.Range(-0.1f, 0.1f), (x - Middle) / Middle, 0.4f - way * 0.5f);
            }
        }
    }

    private void Blades(SKCanvas canvas, int count, float lowest)
    {
        for (var i = 0; i < count; i++)
        {
            var x = m_Dice.Range(8, Size - 8);
            // The lower bound is 0.6 of the parameter: 0.5 for grass allows blades from 0.3 of the
            // cell. Those at the sides are cut to 0.58 of that.
            var height = Size * m_Dice.Range(lowest * 0.6f, 0.96f) * (1 - MathF.Abs(x - Middle) / Size * 0.9f);
            var bend = m_Dice.Range(-44, 44);
            using var shape = new SKPathBuilder();
            shape.MoveTo(x - 3, Size);
            shape.QuadTo(x - 1, Size - height * 0.6f, x + bend, Size - height);
            shape.QuadTo(x + 3, Size - height * 0.55f, x + 3.5f, Size);
            using var path = shape.Detach();
            // Later blades stand in front and are lighter. The bend also sets the sideways slope.
            using var paint = Paint(0.42f + 0.42f * i / count + m_Dice.Range(-0.08f, 0.12f), bend / 90, 0.8f, isLeaf: true);
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>
    /// Draws one line and then three thinner ones from its outer half, each of which forks again
    /// until no forks are left.
    /// </summary>
    private void Branch(SKCanvas canvas, float x, float y, float angle, float length, float width, int forks)
    {
        var (endX, endY) = (x + MathF.Cos(angle) * length, y - MathF.Sin(angle) * length);
        using (var paint = Paint(m_Dice.Range(0.5f, 0.85f), 0, 0, isLeaf: false, width)) canvas.DrawLine(x, y, endX, endY, paint);
        if (forks == 0) return;
        for (var i = 0; i < 3; i++)
        {
            var way = m_Dice.Range(0.5f, 1);
            // The width stops shrinking at 1.3 pixels, so that the last twigs don't fade away: 2.4
            // becomes 1.68, then 1.3.
            Branch(canvas, x + (endX - x) * way, y + (endY - y) * way, angle + m_Dice.Range(-0.75f, 0.75f),
                length * m_Dice.Range(0.55f, 0.8f), MathF.Max(width * 0.7f, 1.3f), forks - 1);
        }
    }

    private static void Leaf(SKCanvas canvas, float x, float y, float degrees, float length, float width, float shade,
        float right, float up)
    {
        // Save and Restore enclose the move and the turn, or they would add up from leaf to leaf.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        using var shape = new SKPathBuilder();
        shape.MoveTo(0, 0);
        // The curve reaches only about two thirds of the width to each side, so a width of 4 gives
        // a leaf some 5.4 pixels across.
        shape.CubicTo(width, -length * 0.3f, width * 0.8f, -length * 0.75f, 0, -length);
        shape.CubicTo(-width * 0.8f, -length * 0.75f, -width, -length * 0.3f, 0, 0);
        using var path = shape.Detach();
        using var paint = Paint(shade, right, up, isLeaf: true);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>
    /// The caller disposes the paint. Without a stroke width it fills shapes. A leaf's green runs
    /// from 0.3 for a slope of -1, over 0.65 for 0, to 1, which keeps it apart from the 0 of wood.
    /// </summary>
    private static SKPaint Paint(float shade, float right, float up, bool isLeaf, float strokeWidth = 0)
    {
        static byte Level(float value) => (byte)Math.Clamp(value * 255, 0, 255);
        return new SKPaint
        {
            IsAntialias = true,
            Color = new SKColor(Level(shade), isLeaf ? Level(0.3f + 0.7f * (up * 0.5f + 0.5f)) : (byte)0,
            Level(right * 0.5f + 0.5f)),
            Style = strokeWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill,
            StrokeWidth = strokeWidth,
            StrokeCap = SKStrokeCap.Round,
        };
    }
}
