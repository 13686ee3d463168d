using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>A windscreen that was hit: its shards bend the view, and light catches the cracks between them.</summary>
public sealed class CrackedGlass : Element
{
    /// <summary>Where the pane is hit, as a share of its height.</summary>
    private const float BlowHeight = 0.4f;

    /// <summary>How far from the middle a blow at the car's side lies, as a share of the width.</summary>
    private const float SideReach = 0.2f;

    private readonly ShardNet m_Net = new();
    private readonly ShardPicture m_Shards;
    private readonly Splinters m_Splinters;
    private float m_Side;
    private Vector2 m_DrawnSize;

    public CrackedGlass()
    {
        m_Shards = new ShardPicture(m_Net);
        Children = [m_Splinters = new Splinters { Anchor = Anchor.Fill }];
    }

    private Vector2 Blow => new Vector2(0.5f + SideReach * m_Side, BlowHeight) * Extent;

    /// <param name="side">Which part of the car was hit: -1 its left corner, 1 its right one.</param>
    public void Break(float side)
    {
        m_Side = side;
        Shown = true;
        m_Splinters.Fly(Blow);
    }

    /// <summary>
    /// Draws the broken windscreen invisibly while the race is loading, since its first use would delay a frame during a crash.
    /// </summary>
    public void Rehearse()
    {
        (Alpha, Shown) = (0.01f, true);
        BrokenPane.Shards = null;
        Timers.AfterReal(0.1f, () => (Alpha, Shown) = (1, false), this);
    }

    protected override void OnEnabled() => BendView();

    protected override void OnDisabled() => BrokenPane.Shards = null;

    protected override void OnFrame()
    {
        if (m_DrawnSize != Extent) BendView();
    }

    protected override void OnDraw(Painter painter)
    {
        painter.Vignette(painter.Area, Palette.Ink.WithAlpha(0.78f), 0.35f);
        for (var ring = 0; ring < ShardNet.Rings; ring++)
        {
            for (var ray = 0; ray < ShardNet.Rays; ray++)
            {
                var shard = m_Net.ShardAt(ring, ray);
                if (m_Net.ShardAt(ring, ray + ShardNet.Rays - 1) != shard)
                    DrawCrack(painter, m_Net.Corner(ring, ray), m_Net.Corner(ring + 1, ray), ring);
                if (ring > 0 && m_Net.ShardAt(ring - 1, ray) != shard)
                    DrawCrack(painter, m_Net.Corner(ring, ray), m_Net.Corner(ring, ray + 1), ring);
            }
        }

        foreach (var (radius, strength) in (ReadOnlySpan<(float, float)>)[(60, 0.07f), (36, 0.13f), (19, 0.22f), (9, 0.4f)])
            painter.Circle(Blow, radius, Color.White.WithAlpha(strength));
    }

    private void BendView()
    {
        m_DrawnSize = Extent;
        BrokenPane.Shards = m_Shards.Draw(m_DrawnSize, Blow);
        Touch();
    }

    /// <summary>The pane's own edge: dark as deep as it is thick, and bright where it lies across the light from above.</summary>
    private void DrawCrack(Painter painter, Vector2 from, Vector2 to, int ring)
    {
        var depth = Maths.Lerp(5, 2, ring / 7f);
        var across = MathF.Abs(Vector2.Normalize(to - from).X);
        var (behind, before) = (new Vector2(depth * 0.25f, depth * 0.5f), new Vector2(-depth * 0.2f, -depth * 0.35f));
        (from, to) = (from + Blow, to + Blow);
        painter.Line(from + behind, to + behind, Palette.Ink.WithAlpha(0.38f), depth);
        painter.Line(from + behind * 2.2f, to + behind * 2.2f, Color.White.WithAlpha(0.16f), 1);
        painter.Line(from + before, to + before, Color.White.WithAlpha(0.3f + 0.55f * across), 1.3f + depth * 0.12f);
    }
}
