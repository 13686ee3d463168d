/*
 * Draws a short burst of splinters over the windscreen, with a white flash at its start. Fly sets
 * the time to 0, OnFrame runs it up to 1, and OnDraw paints from it; from 1 on, nothing moves or
 * is drawn. No splinter is stored: each is worked out anew from the time and a fixed random
 * sequence.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>Bits of the windscreen that fly at the driver as it breaks.</summary>
public sealed class Splinters : Element
{
    private const int Count = 46;
    private const float Seconds = 0.5f;
    private const float FlashShare = 0.25f;

    private Vector2 m_From;

    /// <summary>As a share of the flight.</summary>
    private float m_Time = 1;

    public void Fly(Vector2 from)
    {
        m_From = from;
        m_Time = 0;
    }

    protected override void OnDisabled() => m_Time = 1;

    protected override void OnFrame()
    {
        if (m_Time >= 1 || Clock.Delta <= 0) return;
        m_Time += Clock.Delta / Seconds;
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        if (m_Time >= 1) return;
        if (m_Time < FlashShare) painter.Box(painter.Area, Color.White.WithAlpha(FlashShare * (1 - m_Time / FlashShare)), 0);
        // The same seed gives each splinter the same numbers in every frame, so it flies on
        // instead of jumping about. Adding or reordering a draw changes the whole burst.
        var chance = new Random(3);
        for (var i = 0; i < Count; i++) DrawSplinter(painter, chance);
    }

    /// <summary>What comes nearer grows, and leaves the middle ever faster.</summary>
    private void DrawSplinter(Painter painter, Random chance)
    {
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        // With the time below 1 the divisor stays above 0.13, so this grows from about 0.93 to
        // less than 7.7.
        var nearness = 1 / (1.08f - m_Time * (0.45f + 0.5f * chance.NextSingle()));
        var place = m_From + new Vector2(cos, sin) * (40 + 190 * chance.NextSingle()) * nearness + new Vector2(0, 260 * m_Time * m_Time);
        var size = (4 + 11 * chance.NextSingle() * chance.NextSingle()) * nearness;
        var turn = chance.NextSingle() * MathF.Tau + m_Time * 9 * (chance.NextSingle() - 0.5f);
        Span<Vector2> corners = stackalloc Vector2[3];
        for (var i = 0; i < 3; i++)
        {
            var (y, x) = MathF.SinCos(turn + (i + 0.5f * chance.NextSingle()) * MathF.Tau / 3);
            corners[i] = place + new Vector2(x, y) * size;
        }

        // Full for two thirds of the flight, then down to 0 at its end.
        var fade = Maths.Clamp01((1 - m_Time) * 3);
        painter.Polygon(corners, new Fill(Color.White.WithAlpha(0.9f * fade), new Color(190, 214, 226).WithAlpha(0.45f * fade)));
    }
}
