using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>A windscreen that was hit: cracks run out from one place, joined by rings.</summary>
public sealed class CrackedGlass : Element
{
    private const int Rays = 17;
    private const int Rings = 6;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var center = new Vector2(area.Width * 0.58f, area.Height * 0.42f);
        // The same cracks each time, without disturbing the game's own chance.
        var chance = new Random(7);
        Span<Vector2> last = stackalloc Vector2[Rays];
        Span<Vector2> next = stackalloc Vector2[Rays];
        last.Fill(center);
        for (var ring = 0; ring < Rings; ring++)
        {
            var radius = 34 * MathF.Pow(2.05f, ring);
            for (var ray = 0; ray < Rays; ray++)
            {
                var angle = (ray + (float)chance.NextDouble() * 0.7f) * MathF.Tau / Rays;
                var (sin, cos) = MathF.SinCos(angle);
                next[ray] = center + new Vector2(cos, sin) * radius * (0.8f + 0.4f * (float)chance.NextDouble());
                DrawCrack(painter, last[ray], next[ray], 4.6f - ring * 0.5f);
            }

            for (var ray = 0; ray < Rays; ray++)
                if (chance.Next(10) < 8 - ring) DrawCrack(painter, next[ray], next[(ray + 1) % Rays], 2.6f);
            next.CopyTo(last);
        }

        painter.Circle(center, 26, Color.White.WithAlpha(0.35f));
        painter.Vignette(area, Palette.Ink.WithAlpha(0.7f), 0.35f);
    }

    /// <summary>Light catches one edge of a crack, the other is dark.</summary>
    private static void DrawCrack(Painter painter, Vector2 from, Vector2 to, float width)
    {
        var aside = new Vector2(1.5f);
        painter.Line(from + aside, to + aside, Palette.Ink.WithAlpha(0.5f), width);
        painter.Line(from, to, Color.White.WithAlpha(0.85f), width * 0.7f);
    }
}
