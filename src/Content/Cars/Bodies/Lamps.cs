using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Cuts the headlamps and tail lamps into a body's surface.</summary>
internal sealed class Lamps
{
    /// <summary>How far from a lamp's edge its strip of light ends.</summary>
    public const float LightWidth = 0.017f;

    private const float PlainLightWidth = 0.022f;

    /// <summary>Width of the dark rim around a lamp's light.</summary>
    private const float Rim = 0.006f;

    private readonly Bodywork m_Body;
    private readonly Outline m_Head;
    private readonly Outline m_Tail;
    private readonly float m_HeadLightEnd;
    private readonly float m_TailLightEnd;

    /// <summary>How far from the middle the narrow strip between joined tail lamps ends, which has no room for a rim.</summary>
    private readonly float m_TailStripEnd;

    public Lamps(BodyShape shape, Bodywork body)
    {
        m_Body = body;
        (m_Head, m_Tail) = (new Outline(0.012f, shape.HeadLamp), new Outline(0.012f, shape.TailLamp));
        (m_HeadLightEnd, m_TailLightEnd) = (LightEnd(m_Head, shape.HeadLamp), LightEnd(m_Tail, shape.TailLamp));
        if (shape.TailLamp.Any(corner => corner.Item1 < 0))
            m_TailStripEnd = shape.TailLamp.Select(corner => corner.Item1).Where(across => across > 0).Min();
    }

    /// <summary>Colors the lamps of a car that is only seen from some distance.</summary>
    public void Paint(Shell shell)
    {
        shell.Cut(Head, CarFinishes.LitHeadLamp, IsBody);
        shell.Cut(p => Head(p) + PlainLightWidth, CarFinishes.HeadLampMiddle, finish => finish == CarFinishes.LitHeadLamp);
        shell.Cut(Tail, CarFinishes.BrakeLight, IsBody);
        shell.Cut(
            p => MathF.Max(Tail(p) + PlainLightWidth, m_TailStripEnd - MathF.Abs(p.X)), CarFinishes.TailLampMiddle,
            finish => finish == CarFinishes.BrakeLight);
    }

    /// <summary>Cuts out the clear covers, behind which <see cref="AddHousings"/> puts the lights.</summary>
    public void Cut(Shell shell)
    {
        shell.RefineWithin(p => MathF.Min(Head(p), Tail(p)), 0.028f, 2);
        shell.Cut(Head, CarFinishes.Cover, IsBody);
        shell.Cut(Tail, CarFinishes.Cover, IsBody);
        // In a narrow strip, edges from border to border would leave no room for the light between its rims.
        if (m_HeadLightEnd == 1) shell.RefineWithin(Head, 0.012f, 2);
        if (m_TailLightEnd == 1) shell.RefineWithin(Tail, 0.012f, 2);
        // The light strip runs along the edge.
        foreach (var (lamp, end) in (ReadOnlySpan<(Solid, float)>)[(Head, m_HeadLightEnd), (Tail, m_TailLightEnd)])
        foreach (var inset in (ReadOnlySpan<float>)[Rim, end]) shell.Score(p => lamp(p) + inset, p => lamp(p) - 0.05f);
    }

    public void AddHousings(Shell shell)
    {
        shell.AddHousing(
            face => face.Finish == CarFinishes.Cover,
            p => 0.004f + MathF.Min(0.05f, MathF.Max(0, -MathF.Min(Head(p), Tail(p))) * 2.2f),
            p =>
            {
                var isHead = p.Z > 0;
                var (depth, end) = isHead ? (-Head(p), m_HeadLightEnd) : (-Tail(p), m_TailLightEnd);
                return depth > Rim && depth < end ? isHead ? CarFinishes.HeadLight : CarFinishes.BrakeLight
                    : isHead && depth > Rim ? CarFinishes.Housing
                    : isHead ? CarFinishes.Gloss : CarFinishes.DarkRed;
            });
    }

    private static bool IsBody(Finish finish) => finish == CarFinishes.Paint || finish == CarFinishes.Gloss;

    /// <summary>
    /// How far from a lamp's edge its light ends. A narrow strip across the car is all light: what is left of the housing within
    /// would only be specks.
    /// </summary>
    private static float LightEnd(Outline lamp, (float, float Height)[] corners)
    {
        var halfHeight = -lamp.Distance(0, (corners[0].Height + corners[1].Height) / 2);
        return halfHeight is > 0 and < 0.025f ? 1 : LightWidth;
    }

    private float Head(Vector3 p) => p.Z < m_Body.Front - 1.2f ? 1 : m_Head.Distance(p.X + m_Body.Front - p.Z, p.Y);

    private float Tail(Vector3 p) => p.Z > m_Body.Rear + 1.2f ? 1 : m_Tail.Distance(p.X + p.Z - m_Body.Rear, p.Y);
}
