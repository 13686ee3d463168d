using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Driver.Figure;

/// <summary>Gloved right hands as solids, with the bones of their fingers.</summary>
internal static class Hand
{
    /// <summary>The wrist's position relative to the middle of the held object.</summary>
    public static readonly Vector3 WristOfFist = new(0.030f, -0.045f, -0.092f);

    /// <summary>The direction from the wrist to the fist's middle that suits the forearm best.</summary>
    public static readonly Vector3 ForearmOfFist = Vector3.Normalize(new Vector3(-0.12f, 0.25f, 0.9f));

    private static readonly float[] m_FistRadii = [0.0112f, 0.0118f, 0.0114f, 0.0102f];
    private static readonly float[] m_Radii = [0.0108f, 0.0114f, 0.0110f, 0.0098f];

    /// <summary>The thumb first.</summary>
    public static Digit[] FistDigits { get; } = [FistThumb(), .. Enumerable.Range(0, 4).Select(FistFinger)];

    public static Digit[] RelaxedDigits { get; } = [RelaxedThumb(), .. Enumerable.Range(0, 4).Select(RelaxedFinger)];

    /// <summary>On the picture the cuff comes before the hand; it is the same in all lanes.</summary>
    public static Digit[] CuffDigits { get; } = [new(2, Vector3.UnitY, 0, new Vector3(-0.082f, 0, 0), new Vector3(0.010f, 0, 0))];

    /// <summary>
    /// A fist around a rim that runs along y. x points outwards, z away from the driver. The fingers go over the outside
    /// and behind it back into the palm, the thumb lies along it.
    /// </summary>
    public static float Fist(Vector3 p)
    {
        var (fingers, back) = (1e9f, 1e9f);
        for (var i = 0; i < 4; i++)
        {
            var (r, bones) = (m_FistRadii[i], FistDigits[i + 1].Joints);
            var (knuckle, outside, behind, inside, tip) = (bones[1], bones[2], bones[3], bones[4], bones[5]);
            var finger = Min(
                Min(Shapes.Rod(p, knuckle, outside, r * 1.12f, r * 1.06f), Shapes.Rod(p, outside, behind, r * 1.06f, r)),
                Min(Shapes.Rod(p, behind, inside, r, r * 0.95f), Shapes.Rod(p, inside, tip, r * 0.95f, r * 0.85f)));
            finger = Blend.Min(finger, Shapes.Ball(p - knuckle, r * 1.32f), 0.006f);
            fingers = Blend.Min(fingers, finger, 0.0065f);
            back = Blend.Min(back, Shapes.Rod(p, knuckle, bones[0], 0.0125f, 0.017f), 0.014f);
        }

        var thumb = FistDigits[0].Joints;
        var flesh = Blend.Min(Shapes.Rod(p, thumb[0], thumb[1], 0.020f, 0.0185f), Shapes.Rod(p, thumb[1], thumb[2], 0.0185f, 0.0135f), 0.012f);
        flesh = Blend.Min(flesh, Shapes.Rod(p, thumb[2], thumb[3], 0.0128f, 0.0118f), 0.005f);
        flesh = Blend.Min(flesh, Shapes.Rod(p, thumb[3], thumb[4], 0.0118f, 0.0098f), 0.004f);
        back = Blend.Min(back, Shapes.Rod(p, new Vector3(0.024f, -0.004f, -0.034f), WristOfFist, 0.022f, 0.024f), 0.02f);
        return Blend.Min(Blend.Min(fingers, back, 0.010f), flesh, 0.010f);
    }

    /// <summary>A relaxed hand.</summary>
    public static float Relaxed(Vector3 p)
    {
        var (hand, palm) = (1e9f, 1e9f);
        for (var i = 0; i < 4; i++)
        {
            var (r, bones) = (m_Radii[i], RelaxedDigits[i + 1].Joints);
            var finger = 1e9f;
            for (var k = 0; k < 3; k++)
                finger = Blend.Min(finger, Shapes.Rod(p, bones[k + 1], bones[k + 2], r * (1 - 0.05f * k), r * (0.95f - 0.05f * k)), 0.003f);
            hand = Blend.Min(hand, finger, 0.0035f);
            palm = Blend.Min(palm, Shapes.Rod(p, bones[0], bones[1], 0.0155f, 0.0132f), 0.012f);
        }

        var thumb = RelaxedDigits[0].Joints;
        var flesh = Blend.Min(Shapes.Rod(p, thumb[0], thumb[1], 0.019f, 0.0155f), Shapes.Rod(p, thumb[1], thumb[2], 0.0145f, 0.0125f), 0.005f);
        flesh = Blend.Min(flesh, Shapes.Rod(p, thumb[2], thumb[3], 0.0125f, 0.0105f), 0.004f);
        hand = Blend.Min(Blend.Min(hand, palm, 0.008f), flesh, 0.010f);
        return Blend.Min(hand, Shapes.Rod(p, new Vector3(-0.05f, 0, 0), new Vector3(0.015f, 0, 0), 0.031f, 0.027f), 0.012f);
    }

    /// <summary>The cuff over the end of the sleeve. x runs along the forearm, the wrist is at 0.</summary>
    public static float Cuff(Vector3 p)
    {
        var radius = 0.0415f - 0.15f * Min(0, p.X + 0.01f);
        return Blend.Max(Sqrt(p.Y * p.Y + p.Z * p.Z) - radius, Abs(p.X + 0.036f) - 0.046f, 0.008f);
    }

    private static Digit FistFinger(int i)
    {
        var y = 0.034f - 0.0215f * i;
        float[] lengths = [1, 1.05f, 1, 0.9f];
        return new Digit(i + 1, Vector3.UnitY, 1,
            WristOfFist + new Vector3(0, y * 0.42f, 0.012f), new(0.036f, y, -0.016f + 0.003f * i), new(0.036f, y - 0.002f, 0.020f * lengths[i]),
            new(0.006f, y - 0.003f, 0.033f), new(-0.0265f, y - 0.003f, 0.013f), new(-0.006f, 0.92f * y + 0.002f, -0.030f));
    }

    private static Digit FistThumb() => new(0, -Vector3.UnitX, 1,
        WristOfFist, new(0.010f, -0.020f, -0.060f), new(0, 0.012f, -0.042f), new(-0.006f, 0.042f, -0.034f), new(-0.010f, 0.064f, -0.0285f));

    private static Digit RelaxedFinger(int i)
    {
        float[] places = [0.030f, 0.0105f, -0.0090f, -0.0275f], starts = [0.084f, 0.088f, 0.084f, 0.077f], lengths = [0.92f, 1, 0.94f, 0.78f];
        float[] curls = [16, 26, 18], segments = [0.044f, 0.027f, 0.021f];
        var joints = new Vector3[5];
        (joints[0], joints[1]) = (new Vector3(0.008f, places[i] * 0.62f, 0), new Vector3(starts[i], places[i], 0));
        var angle = 0f;
        for (var k = 0; k < 3; k++)
        {
            angle += (curls[k] + i * 5) * PI / 180;
            var length = segments[k] * lengths[i];
            var spread = (places[i] - 0.002f) * 0.9f * segments[k] * 4 * (k == 0 ? 1 : 0.3f);
            joints[k + 2] = joints[k + 1] + new Vector3(Cos(angle) * length, spread, Sin(angle) * length);
        }

        return new Digit(i + 1, Vector3.UnitY, 1, joints);
    }

    private static Digit RelaxedThumb() => new(0, Vector3.UnitY, 1,
        new(0.012f, 0.020f, 0.010f), new(0.040f, 0.044f, 0.016f), new(0.070f, 0.056f, 0.022f), new(0.095f, 0.056f, 0.026f));
}
