using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Slips of paper that burst out for a celebration and flutter down.</summary>
public sealed class Confetti : Element
{
    private const int Count = 80;
    private const float Seconds = 2.4f;
    private const float FadeSeconds = 0.5f;
    private const float SinkSpeed = 260;

    /// <summary>How quickly the air slows the slips down.</summary>
    private const float Drag = 2.6f;

    private static readonly Color[] m_Colors = [Palette.Orange, Palette.Gold, Palette.Chalk, Palette.Green];

    private readonly Slip[] m_Slips = new Slip[Count];
    private double m_Begun;

    public Confetti() => (Anchor, Reachable, Shown) = (Anchor.Fill, false, false);

    /// <summary>The slips fly across the whole canvas, however small the window is that they burst out of.</summary>
    protected override float Overhang => 1920;

    /// <param name="from">The offset from the middle; positive is up.</param>
    public void Burst(Vector2 from)
    {
        for (var i = 0; i < Count; i++)
        {
            var (direction, speed) = (Chance.Range(0, MathF.Tau), Chance.Range(500f, 2600f));
            m_Slips[i] = new Slip(
                new Vector2(from.X, -from.Y), new Vector2(MathF.Cos(direction) * 1.3f, MathF.Sin(direction) - 0.35f) * speed,
                Chance.Range(-4f, 4f), Chance.Range(5f, 12f), Chance.Range(14f, 26f), m_Colors[i % m_Colors.Length]);
        }

        m_Begun = Clock.Real;
        Shown = true;
    }

    protected override void OnFrame()
    {
        if (Clock.Real - m_Begun > Seconds) Shown = false;
        else Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var age = (float)(Clock.Real - m_Begun);
        var alpha = Math.Clamp((Seconds - age) / FadeSeconds, 0, 1);
        var flown = (1 - MathF.Exp(-Drag * age)) / Drag;
        foreach (var slip in m_Slips)
        {
            var center = painter.Area.Center + slip.From + slip.Speed * flown + new Vector2(0, SinkSpeed * (age - flown));
            var (sin, cos) = MathF.SinCos(slip.Turn * age);
            var across = new Vector2(cos, sin) * slip.Length / 2;
            var along = new Vector2(-sin, cos) * slip.Length / 4 * MathF.Cos(slip.Flip * age);
            painter.Polygon([center - across - along, center + across - along, center + across + along, center - across + along], slip.Color.WithAlpha(alpha));
        }
    }

    /// <param name="Turn">Radians a second in the picture's plane.</param>
    /// <param name="Flip">The same about the slip's own length.</param>
    private readonly record struct Slip(Vector2 From, Vector2 Speed, float Turn, float Flip, float Length, Color Color);
}
