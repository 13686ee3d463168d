/*
 * Paints the shapes of a sketch in order onto a Skia canvas, later ones over earlier ones, and
 * encodes the result as PNG. Paint scales the canvas to the units of the field, splits each shape
 * into words and passes them to Draw, which chooses by the first word. The shapes share one
 * SKPaint and the canvas's stack of saved states, so a helper that changes either has to leave it
 * as the next shape expects.
 */
using System.Globalization;
using SkiaSharp;

namespace Duneshift.Content.Pictures.Sketching;

/// <summary>Draws a sketch, shape by shape. SKETCHES.md describes the format.</summary>
internal sealed class SketchPainter
{
    private static readonly Dictionary<string, SKColor> m_Colors = new()
    {
        ["white"] = new(0xFFF8F8F6), ["black"] = new(0xFF161616), ["grey"] = new(0xFF9BA1A6), ["red"] = new(0xFFD0142C),
        ["crimson"] = new(0xFF8A1538), ["maroon"] = new(0xFF8F2133), ["purple"] = new(0xFF6B2C91), ["blue"] = new(0xFF0F47AF),
        ["navy"] = new(0xFF0B2268), ["azure"] = new(0xFF3F8FDB), ["cyan"] = new(0xFF0A9FD0), ["green"] = new(0xFF06894A),
        ["forest"] = new(0xFF01411C), ["yellow"] = new(0xFFFFD21F), ["gold"] = new(0xFFF0B429), ["orange"] = new(0xFFFF8020),
        ["brown"] = new(0xFF8B5A2B),
    };

    private readonly SKCanvas m_Canvas;
    private readonly float m_FieldWidth;
    private readonly float m_FieldHeight;
    private readonly SKPaint m_Paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    private SketchPainter(SKCanvas canvas, float fieldWidth, float fieldHeight) =>
        (m_Canvas, m_FieldWidth, m_FieldHeight) = (canvas, fieldWidth, fieldHeight);

    /// <summary>The sketch as a PNG file, with the given number of pixels for each unit of its field.</summary>
    public static byte[] Paint(Sketch sketch, float fieldWidth, float fieldHeight, int pixelsPerUnit)
    {
        // A field of 30 by 20 units at 4 pixels each gives 120 by 80 pixels.
        var (width, height) = ((int)(fieldWidth * pixelsPerUnit), (int)(fieldHeight * pixelsPerUnit));
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(pixelsPerUnit);
        var painter = new SketchPainter(surface.Canvas, fieldWidth, fieldHeight);
        foreach (var shape in sketch.Shapes) painter.Draw(shape.Split(' '));
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    private void Draw(string[] words)
    {
        // Draws the rest of the words as a shape, then again mirrored about the middle of the
        // field: at a width of 24, x = 5 lands on 19. That shape must leave the stack of saved
        // states as it was, so "at" and "end" can't follow here.
        if (words[0] == "twice")
        {
            Draw(words[1..]);
            m_Canvas.Save();
            m_Canvas.Scale(-1, 1, m_FieldWidth / 2, 0);
            Draw(words[1..]);
            m_Canvas.Restore();
            return;
        }

        // These words have no color in second place, so they are handled before it is read.
        switch (words[0])
        {
            case "h" or "v":
                DrawBands(words[1..], across: words[0] == "h");
                return;
            case "jack":
                DrawJack(Number(words[1]), Number(words[2]));
                return;
            // Holds for the shapes that follow until "end" restores the canvas, so the two must
            // come in pairs. An inner "at" builds on the outer one.
            case "at":
                m_Canvas.Save();
                m_Canvas.Translate(Number(words[1]), Number(words[2]));
                m_Canvas.Scale(Number(words[3]));
                return;
            case "end":
                m_Canvas.Restore();
                return;
        }

        m_Paint.Color = Color(words[1]);
        m_Paint.Style = SKPaintStyle.Fill;
        // The path data is the last word and was split at spaces like the rest, so it must be
        // written without any, with commas for example.
        if (words[0] is "path" or "curve")
        {
            using var path = SKPath.ParseSvgPathData(words[^1]);
            if (words[0] == "path") m_Canvas.DrawPath(path, m_Paint);
            else Outline(Number(words[2]), () => m_Canvas.DrawPath(path, m_Paint), hasRoundEnds: true);
            return;
        }

        // n[0] is the third word, after the shape and its color.
        float[] n = [.. words.Skip(2).Select(Number)];
        switch (words[0])
        {
            case "rect": m_Canvas.DrawRect(n[0], n[1], n[2], n[3], m_Paint); break;
            case "round": m_Canvas.DrawRoundRect(n[0], n[1], n[2], n[3], n[4], n[4], m_Paint); break;
            case "canton": m_Canvas.DrawRect(0, 0, n[0], n[1], m_Paint); break;
            case "disc": m_Canvas.DrawCircle(n[0], n[1], n[2], m_Paint); break;
            // The sketch gives full width and height but Skia takes radii: 8 by 6 is drawn with 4
            // and 3.
            case "oval": m_Canvas.DrawOval(n[0], n[1], n[2] / 2, n[3] / 2, m_Paint); break;
            case "ring": Outline(n[3], () => m_Canvas.DrawCircle(n[0], n[1], n[2], m_Paint)); break;
            // Both bars span the whole field and cross at the given point, unlike those of "plus",
            // which have a length.
            case "cross":
                m_Canvas.DrawRect(n[0] - n[2] / 2, 0, n[2], m_FieldHeight, m_Paint);
                m_Canvas.DrawRect(0, n[1] - n[2] / 2, m_FieldWidth, n[2], m_Paint);
                break;
            // One bar lying and one standing around the same middle: 10 8 6 2 fills (7, 7) to (13,
            // 9), then (9, 5) to (11, 11).
            case "plus":
                m_Canvas.DrawRect(n[0] - n[2] / 2, n[1] - n[3] / 2, n[2], n[3], m_Paint);
                m_Canvas.DrawRect(n[0] - n[3] / 2, n[1] - n[2] / 2, n[3], n[2], m_Paint);
                break;
            case "saltire": DrawSaltire(m_FieldWidth, m_FieldHeight, n[0]); break;
            // The ring starts at the top and runs clockwise, as y grows downwards: four stars sit
            // at the top, right, bottom and left.
            case "stars":
                for (var i = 0; i < (int)n[3]; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / n[3]);
                    Fill(SketchShapes.Star(n[0] + sin * n[2], n[1] - cos * n[2], n[4], 5));
                }

                break;
            case "outline":
                Outline(n[2] * 0.12f, () => DrawOutline(n[0], n[1], n[2], n.Length > 3 ? (int)n[3] : 5));
                break;
            case "script": Outline(n[2] * 0.07f, () => m_Canvas.DrawPath(SketchShapes.Script(n[0], n[1], n[2]), m_Paint)); break;
            default: Fill(SketchShapes.Make(words[0], n)); break;
        }
    }

    private void DrawBands(string[] bands, bool across)
    {
        var parts = bands.Select(band => band.Split(':')).Select(part => (Color: part[0], Weight: part.Length > 1 ? Number(part[1]) : 1));
        // The size of one unit of weight. With "red white:2 red" on a height of 20 it is 5, as a
        // missing weight counts as 1, and the bands begin at 0, 5 and 15.
        var unit = (across ? m_FieldHeight : m_FieldWidth) / parts.Sum(part => part.Weight);
        var start = 0f;
        m_Paint.Style = SKPaintStyle.Fill;
        foreach (var (color, weight) in parts)
        {
            m_Paint.Color = Color(color);
            // Each band reaches to the end, to avoid seams between them.
            if (across) m_Canvas.DrawRect(0, start, m_FieldWidth, m_FieldHeight - start, m_Paint);
            else m_Canvas.DrawRect(start, 0, m_FieldWidth - start, m_FieldHeight, m_Paint);
            start += weight * unit;
        }
    }

    private void DrawJack(float width, float height)
    {
        // The clip keeps the long lines of DrawSaltire within the jack; Restore lifts it for the
        // shapes that follow.
        m_Canvas.Save();
        m_Canvas.ClipRect(SKRect.Create(width, height));
        var u = height / 10;
        m_Paint.Style = SKPaintStyle.Fill;
        m_Paint.Color = m_Colors["navy"];
        m_Canvas.DrawRect(0, 0, width, height, m_Paint);
        m_Paint.Color = m_Colors["white"];
        DrawSaltire(width, height, 2.2f * u);
        m_Paint.Color = m_Colors["red"];
        DrawSaltire(width, height, 0.8f * u);
        // White goes first so that the narrower red leaves a rim: at a height of 10 the bars are
        // 3.3 and 2 thick, which leaves 0.65 on each side.
        foreach (var (color, thickness) in new[] { ("white", 3.3f * u), ("red", 2 * u) })
        {
            m_Paint.Color = m_Colors[color];
            m_Canvas.DrawRect((width - thickness) / 2, 0, thickness, height, m_Paint);
            m_Canvas.DrawRect(0, (height - thickness) / 2, width, thickness, m_Paint);
        }

        m_Canvas.Restore();
    }

    private void DrawSaltire(float width, float height, float thickness) => Outline(thickness, () =>
    {
        // The lines run through the corners and a whole field beyond, so their blunt ends lie
        // outside and the arms fill the corners.
        m_Canvas.DrawLine(-width, -height, width * 2, height * 2, m_Paint);
        m_Canvas.DrawLine(-width, height * 2, width * 2, -height, m_Paint);
    });

    /// <summary>A star drawn in one line: from point to point, or as two triangles for six of them.</summary>
    private void DrawOutline(float x, float y, float radius, int points)
    {
        // Half of six is a step of three, straight across to the opposite point, so this star
        // can't be drawn in one line. Five points take a step of 2, seven a step of 3.
        if (points == 6)
        {
            m_Canvas.DrawPath(SketchShapes.Polygon(x, y, radius, 3, 0), m_Paint);
            m_Canvas.DrawPath(SketchShapes.Polygon(x, y, radius, 3, 180), m_Paint);
        }
        else
        {
            m_Canvas.DrawPath(SketchShapes.Polygon(x, y, radius, points, 0, step: points / 2), m_Paint);
        }
    }

    /// <summary>
    /// Takes over the path and disposes of it, so a caller must not use it again.
    /// </summary>
    private void Fill(SKPath path)
    {
        using (path) m_Canvas.DrawPath(path, m_Paint);
    }

    private void Outline(float thickness, Action draw, bool hasRoundEnds = false)
    {
        m_Paint.Style = SKPaintStyle.Stroke;
        m_Paint.StrokeCap = hasRoundEnds ? SKStrokeCap.Round : SKStrokeCap.Butt;
        m_Paint.StrokeWidth = thickness;
        draw();
        // DrawJack goes on with filled bars after its saltires and relies on this reset.
        m_Paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>
    /// A word without # must be a key of m_Colors; another one throws.
    /// </summary>
    private static SKColor Color(string word) => word.StartsWith('#') ? SKColor.Parse(word) : m_Colors[word];

    /// <summary>
    /// The invariant culture reads "0.5" alike on machines whose decimal sign is a comma.
    /// </summary>
    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
