using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>
/// The nitro button with its gauge. The ring and its needle count in nitro units up to 100; the flame fills with the
/// tank, whose end is marked on the ring.
/// </summary>
public sealed class NitroGauge : Pressable
{
    private const float RingRadius = 84;
    private const float EmptyRing = 0.11f;
    private const float FullRing = 0.89f;
    private const float EmptyTank = 0.03f;
    private const float FullTank = 0.84f;
    private const float ZeroAngle = 30;
    private const float FullAngle = -210;
    private const float SweepDegrees = ZeroAngle - FullAngle;

    /// <summary>The mark's picture leans by this much against the needle's.</summary>
    private const float MarkLean = 6;

    private Tween? m_TankTween;
    private Tween? m_RingTween;
    private Tween? m_NeedleTween;
    private Tween? m_Pulse;

    public NitroGauge()
    {
        Size = new Vector2(204);
        TakesFocus = false;
    }

    /// <summary>The color of the two kinds of nitro.</summary>
    public Color Color { get; init; } = Palette.Cyan;

    /// <summary>How much of the flame is lit.</summary>
    public float TankFill { get; private set => Change(ref field, value); } = EmptyTank;

    /// <summary>How much of the ring is lit, counted around the whole circle.</summary>
    public float RingFill { get; private set => Change(ref field, value); }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float NeedleAngle { get; private set => Change(ref field, value); } = ZeroAngle;

    public float CapacityAngle { get; private set => Change(ref field, value); } = ZeroAngle - MarkLean;

    /// <summary>The effect of burning nitro.</summary>
    public bool IsBurning { get; set => Change(ref field, value); }

    /// <summary>The effect of a full tank.</summary>
    public bool ShowsFull
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            m_Pulse?.Kill();
            Glow = 0;
            if (value)
                m_Pulse = Tweening.To(this, static g => g.Glow, static (g, v) => g.Glow = v, 0.8f, 0.6f, realTime: true)
                    .With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);
        }
    }

    /// <summary>Changes in few steps: each of them draws the whole gauge.</summary>
    private float Glow { get; set => Change(ref field, MathF.Round(value * 8) / 8); }

    public void Reset() => RingFill = 0;

    public void ShowNitro(float value, float capacity)
    {
        m_TankTween?.Kill();
        m_RingTween?.Kill();
        m_NeedleTween?.Kill();
        var units = Maths.Clamp01(value / 100);
        m_TankTween = To(static g => g.TankFill, static (g, v) => g.TankFill = v, Maths.Lerp(EmptyTank, FullTank, value / capacity));
        m_RingTween = To(static g => g.RingFill, static (g, v) => g.RingFill = v, Maths.Lerp(EmptyRing, FullRing, units));
        m_NeedleTween = To(static g => g.NeedleAngle, static (g, v) => g.NeedleAngle = v, Maths.Lerp(ZeroAngle, FullAngle, units));
        CapacityAngle = Maths.Lerp(ZeroAngle, FullAngle, capacity / 100) - MarkLean;
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var center = painter.Area.Center;
        painter.Circle(center, RingRadius + 18, Palette.Ink.WithAlpha(0.76f));
        if (Glow > 0) painter.Arc(center, RingRadius + 16, 0, 360, Color.WithAlpha(Glow), 5);
        var start = 180 - ZeroAngle;
        painter.Arc(center, RingRadius, start, SweepDegrees, Palette.Chalk.WithAlpha(0.2f), 12);
        var lit = Maths.Clamp01((RingFill - EmptyRing) / (FullRing - EmptyRing));
        painter.Arc(center, RingRadius, start, SweepDegrees * lit, Color, 12);
        DrawMark(painter, CapacityAngle + MarkLean, RingRadius - 10, RingRadius + 10, 4);
        DrawMark(painter, NeedleAngle, RingRadius - 24, RingRadius + 6, 6);

        var size = RingRadius * 0.95f * (IsBurning ? 1.12f : 1);
        painter.Icon(Icons.Nitro, center, size, Palette.Chalk.WithAlpha(0.38f));
        var height = size * (TankFill - EmptyTank) / (FullTank - EmptyTank);
        painter.Clip(new Area(center.X - size, center.Y + size / 2 - height, 2 * size, height));
        painter.Icon(Icons.Nitro, center, size, IsBurning ? Palette.Chalk : Color);
        painter.EndClip();
        painter.EndTransform();
    }

    private static void DrawMark(Painter painter, float angle, float from, float to, float width)
    {
        var (sin, cos) = MathF.SinCos((180 - angle) * Maths.ToRadians);
        var way = new Vector2(cos, sin);
        painter.Line(painter.Area.Center + way * from, painter.Area.Center + way * to, Palette.Chalk, width, hasRoundEnds: true);
    }

    private Tween To(Func<NitroGauge, float> get, Action<NitroGauge, float> set, float end) =>
        Tweening.To(this, get, set, end, 0.2f, realTime: true);
}
