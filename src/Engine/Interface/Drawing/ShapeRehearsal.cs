using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Draws all kinds of shapes of the interface off screen, so that Skia builds its shaders for them. That takes longer than a frame,
/// so it is done while the player is waiting anyway and not during a race.
/// </summary>
internal sealed class ShapeRehearsal
{
    /// <summary>Some drivers rebuild a shader when it is used for the second time.</summary>
    private const int Rounds = 2;

    /// <summary>The size of the surface in canvas units. Skia has separate shaders for shapes that cover all of it.</summary>
    private static readonly Area m_Window = new(0, 0, 720, 312);

    private static readonly Area m_Box = new(20.3f, 20.3f, 300, 120);
    private static readonly Area m_Part = new(40.3f, 60.3f, 120, 60);
    private static readonly Area m_Portrait = new(12, 12, 68, 68);
    private static readonly Vector2[] m_Hill = [new(10, 100), new(90, 20), new(140, 100)];
    private static readonly Fill m_Run = new(Color.White, Palette.Ink);
    private static readonly Color m_Pale = Color.White.WithAlpha(0.2f);

    private readonly Painter m_Painter = new();
    private readonly Texture m_Picture = Texture.FromPixels("Rehearsal", 256, 128, new byte[256 * 128 * 4]);

    /// <summary>Some drivers have separate shaders for textures whose sides aren't powers of two.</summary>
    private readonly Texture m_Sign = Texture.FromPixels("Sign", 96, 96, new byte[96 * 96 * 4]);

    private readonly Action[] m_Shapes;
    private int m_Drawn;

    public ShapeRehearsal() => m_Shapes =
    [
        // Rings at different progress. Several in one picture use a different shader.
        () => DrawArcs(false, 90),
        () => DrawArcs(false, 180),
        () => DrawArcs(false, 270),
        () => DrawArcs(false, 90, 270),
        () => DrawArcs(true, 90),
        () => DrawArcs(true, 180),
        () => DrawArcs(true, 270),
        () => DrawArcs(true, 90, 270),
        // Flashes, the vignette around a broken windscreen, and gradients at the window's edges.
        () => m_Painter.Box(m_Window, m_Pale, 0),
        () => m_Painter.Vignette(m_Window, Palette.Ink),
        () => m_Painter.Scrim(m_Window with { Height = 105 }, Palette.Ink, Color.Clear),
        () => m_Painter.Scrim(m_Window with { Height = 105.5f }, Palette.Ink, Color.Clear),
        // Panels, also while they grow from nothing or are only redrawn in part.
        () => m_Painter.Box(m_Box, m_Pale, 0),
        () => m_Painter.Glass(m_Box),
        () => m_Painter.Glass(m_Box, radius: m_Box.Height / 2),
        () => DrawWithin(new Area(60, 42, 90, 60), 0, () => m_Painter.Glass(m_Box)),
        () => DrawWithin(new Area(60, 12, 90, 60), 0, () => m_Painter.Glass(m_Box)),
        () => DrawScaled(0.05f, 0.05f, () => m_Painter.Glass(m_Box)),
        () => m_Painter.Shadow(new Area(40, 40, 600, 200)),
        () => DrawGrowing(() => m_Painter.Shadow(m_Box)),
        () => DrawGrowing(() => m_Painter.Shadow(m_Box, 0.5f, 22, 8)),
        () => m_Painter.Leaning(m_Box, m_Run),
        () => m_Painter.Leaning(new Area(20, 20, 43, 110), Palette.Ink, 2),
        DrawManyPlates,
        // Controls, also while they are pressed.
        () => m_Painter.Shadow(new Area(20, 20, 108, 108), 0.5f, 10, 5, 54),
        () => m_Painter.Frame(new Area(20, 20, 64, 32), Palette.Ink, 1.5f, 7),
        () => DrawScaled(0.97f, 0.85f, () => m_Painter.Frame(new Area(20, 20, 64, 32), Palette.Ink, 1.5f, 7)),
        DrawGroup,
        DrawPedals,
        () => m_Painter.Icon(Icons.Wheel, new(100, 100), 17, Palette.Ink),
        () => m_Painter.Icon(Icons.Wheel, new(100, 100), 42, m_Pale),
        () => DrawWithin(m_Part, 0, () => m_Painter.Icon(Icons.Nitro, new(100, 100), 80, Palette.Ink)),
        () => DrawWithin(new Area(20, 20, 171, 10), 5, () => m_Painter.Box(new Area(20, 20, 90, 10), Palette.Ink, 0)),
        () => DrawWithin(new Area(21, 21, 171, 12), 6, () => m_Painter.Box(new Area(21, 21, 90, 12), Palette.Ink, 0)),
        // Drawn pictures, also on cards with rounded corners.
        () => m_Painter.Box(m_Box, m_Run, 0),
        () => m_Painter.Circle(new(100, 100), 60, m_Run),
        () => m_Painter.Polygon(m_Hill, new Fill(m_Pale, Color.Clear)),
        () => DrawWithin(m_Part, 0, () => m_Painter.Polygon(m_Hill, Palette.Ink)),
        () => DrawWithin(new Area(30, 30, 120, 60), 24, () => m_Painter.Polygon(m_Hill, Palette.Ink)),
        () => DrawWithin(new Area(30, 30, 120, 60), 24, () => m_Painter.Box(m_Box with { Width = 60 }, m_Run, 0)),
        // Photographs, films, and portraits in speech bubbles that pop up.
        () => DrawPicture(m_Box, Color.White),
        () => DrawPicture(m_Box, m_Pale),
        () => DrawPicture(new Area(30, 30, 120, 60), Color.White),
        () => DrawWithin(m_Portrait, Measure.Radius, () => m_Painter.Picture(m_Sign, m_Portrait, Color.White)),
        () => m_Painter.Picture(m_Sign, m_Portrait, Color.White),
        // Points that fly and fade.
        () => DrawScaled(1.3f, 1.3f, () => DrawKept(1)),
        () => DrawScaled(1.3f, 1.3f, () => DrawKept(0.5f)),
        () => DrawScaled(1.05f, 1.05f, () => DrawPicture(m_Window, Color.White)),
        () => DrawScaled(1.05f, 1.05f, () => DrawPicture(m_Window, m_Pale)),
        () => DrawScaled(0.05f, 0.05f, () => DrawWithin(m_Box, 16, () => DrawPicture(m_Box, Color.White))),
        () => DrawScaled(0.003f, 0.003f, () => DrawWithin(m_Portrait, Measure.Radius, () => DrawPicture(m_Portrait, Color.White))),
        DrawDrivers,
        () => DrawScaled(0.012f, 0.012f, () => DrawWithin(m_Portrait, 10, () => m_Painter.Box(m_Portrait, Palette.Ink, 0))),
        () => DrawScaled(0.003f, 0.003f, () => DrawWithin(m_Portrait, 16, () => m_Painter.Box(m_Portrait, m_Run, 0))),
    ];

    public bool IsDone => m_Drawn == m_Shapes.Length * Rounds;

    /// <summary>The size that a surface for the rehearsal must have, in pixels.</summary>
    public static SKSizeI SizeOf(float pixelsPerUnit) => new((int)(m_Window.Width * pixelsPerUnit), (int)(m_Window.Height * pixelsPerUnit));

    /// <param name="surface">It needs the same pixel format as the interface, because some drivers have separate shaders for each.</param>
    /// <param name="pixelsPerUnit">As for the window, because the shader depends on how corners fall on pixels.</param>
    public void DrawNext(SKSurface surface, float pixelsPerUnit)
    {
        var number = m_Drawn++;
        surface.Canvas.Save();
        surface.Canvas.Scale(pixelsPerUnit);
        m_Painter.Begin(surface.Canvas, new Vector2(m_Window.Width, m_Window.Height), alpha: 1);
        m_Shapes[number % m_Shapes.Length]();
        surface.Canvas.Restore();
        surface.Flush();
    }

    private void DrawArcs(bool haveRoundEnds, params ReadOnlySpan<float> sweeps)
    {
        foreach (var sweep in sweeps) m_Painter.Arc(new(100, 100), 60, -90, sweep, Palette.Ink, 12, haveRoundEnds);
    }

    private void DrawGroup()
    {
        m_Painter.BeginGroup();
        m_Painter.Box(m_Box, Palette.Ink);
        m_Painter.EndGroup();
    }

    /// <summary>Skia uses a different shader for this many shapes at once.</summary>
    private void DrawManyPlates()
    {
        for (var i = 0; i < 14; i++)
        {
            m_Painter.Transform(Matrix3x2.CreateTranslation(i * 24.3f, i * 10));
            m_Painter.Leaning(m_Box, Palette.Ink);
            m_Painter.EndTransform();
        }
    }

    /// <summary>
    /// A pedal gets lower while it is pressed. The shader depends on whether its corner radii are still equal after rounding, so
    /// try many heights to get both cases.
    /// </summary>
    private void DrawPedals()
    {
        for (var height = 0.7f; height < 1; height += 0.01f) DrawScaled(1, height, () => m_Painter.Glass(m_Box));
    }

    /// <summary>Players without a picture, on cards that grow. As for pedals, the shader depends on how the corners are rounded.</summary>
    private void DrawDrivers()
    {
        for (var scale = 0.9f; scale < 1.02f; scale += 0.01f)
        {
            DrawScaled(scale, scale, () => DrawWithin(m_Portrait, Measure.Radius, () =>
            {
                m_Painter.Box(m_Portrait, m_Run, 0);
                m_Painter.Polygon(m_Hill, Palette.Ink);
            }));
        }
    }

    private void DrawPicture(in Area area, Color tint) => m_Painter.Picture(m_Picture, area, tint);

    private void DrawKept(float alpha) =>
        m_Painter.Picture(new KeptPicture(static painter => painter.Circle(new(40, 40), 40, Palette.Ink)), 30, alpha);

    private void DrawWithin(in Area area, float radius, Action draw)
    {
        m_Painter.Clip(area, radius);
        draw();
        m_Painter.EndClip();
    }

    /// <summary>The shader depends on the size of the shadow's corners.</summary>
    private void DrawGrowing(Action draw)
    {
        for (var scale = 0.05f; scale < 1.15f; scale += 0.05f) DrawScaled(scale, scale, draw);
    }

    private void DrawScaled(float x, float y, Action draw)
    {
        m_Painter.Transform(Matrix3x2.CreateScale(x, y));
        draw();
        m_Painter.EndTransform();
    }
}
