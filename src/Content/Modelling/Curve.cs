/*
 * Samples the straight lines between the points into an even table once, then answers every lookup
 * from it. The constructor fills the table and has it averaged three times, which rounds the
 * corners. The indexer fits a cubic through four neighbouring samples.
 */
namespace Duneshift.Content.Modelling;

/// <summary>
/// A smooth curve near a few points that never overshoots them: the straight lines between the points, blurred three times.
/// </summary>
internal sealed class Curve
{
    private const int Samples = 600;
    private const float Margin = 1.2f;

    private readonly float m_Start;
    private readonly float m_Step;
    private readonly float[] m_Values;

    /// <param name="softness">Length over which a corner is rounded.</param>
    /// <param name="points">Places and values, in any order.</param>
    public Curve(float softness, params (float At, float Value)[] points)
    {
        points = [.. points.OrderBy(point => point.At)];
        m_Start = points[0].At - Margin;
        m_Step = (points[^1].At + Margin - m_Start) / (Samples - 1);
        m_Values = new float[Samples];
        var next = 0;
        for (var i = 0; i < Samples; i++)
        {
            // Before the first point and after the last, the outer lines run on through the
            // margin.
            var at = m_Start + m_Step * i;
            while (next < points.Length - 2 && at > points[next + 1].At) next++;
            var (a, b) = (points[next], points[next + 1]);
            m_Values[i] = a.Value + (b.Value - a.Value) * (at - a.At) / (b.At - a.At);
        }

        // Half the window, in samples: with a step of 0.01, a softness of 0.51 gives 25, so each
        // mean spans 51.
        var reach = Math.Max(1, (int)(softness / m_Step / 2));
        for (var pass = 0; pass < 3; pass++) m_Values = Blurred(m_Values, reach);
    }

    public float this[float at]
    {
        get
        {
            var place = (at - m_Start) / m_Step;
            // Keeps all four samples within the table; beyond its ends, t leaves 0 to 1 and the
            // outermost cubic continues.
            var i = Math.Clamp((int)place, 1, Samples - 3);
            var t = place - i;
            var (a, b, c, d) = (m_Values[i - 1], m_Values[i], m_Values[i + 1], m_Values[i + 2]);
            return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
    }

    private static float[] Blurred(float[] values, int reach)
    {
        var sums = new double[values.Length + 1];
        for (var i = 0; i < values.Length; i++) sums[i + 1] = sums[i] + values[i];
        var result = new float[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            // Shrinks on both sides alike near the ends, so that straight lines stay straight
            // there.
            var r = Math.Min(reach, Math.Min(i, values.Length - 1 - i));
            result[i] = (float)((sums[i + r + 1] - sums[i - r]) / (2 * r + 1));
        }

        return result;
    }
}
