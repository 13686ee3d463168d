using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Driver.Figure;

/// <summary>Gloved right hands as solids.</summary>
internal static class Hand
{
    /// <summary>Where the wrist is, seen from the middle of what the fist holds.</summary>
    public static readonly Vector3 WristOfFist = new(0.030f, -0.045f, -0.092f);

    /// <summary>The way from the wrist to the fist's middle that suits the forearm best.</summary>
    public static readonly Vector3 ForearmOfFist = Vector3.Normalize(new Vector3(-0.12f, 0.25f, 0.9f));

    /// <summary>
    /// A fist around a rim that runs along y. x points outwards, z away from the driver. The fingers go over the outside
    /// and behind it back to the front, the thumb lies along it.
    /// </summary>
    public static float Fist(Vector3 p)
    {
        float[] places = [0.034f, 0.0125f, -0.0095f, -0.0305f], radii = [0.0112f, 0.0118f, 0.0114f, 0.0102f], lengths = [1, 1.05f, 1, 0.9f];
        var (fingers, back) = (1e9f, 1e9f);
        for (var i = 0; i < 4; i++)
        {
            var (y, r) = (places[i], radii[i]);
            Vector3 knuckle = new(0.036f, y, -0.016f + 0.003f * i), outside = new(0.036f, y - 0.002f, 0.020f * lengths[i]);
            Vector3 behind = new(0.006f, y - 0.003f, 0.033f), inside = new(-0.0265f, y - 0.003f, 0.013f), tip = new(-0.0150f, y - 0.001f, -0.0225f);
            var finger = Min(
                Min(Shapes.Rod(p, knuckle, outside, r * 1.12f, r * 1.06f), Shapes.Rod(p, outside, behind, r * 1.06f, r)),
                Min(Shapes.Rod(p, behind, inside, r, r * 0.95f), Shapes.Rod(p, inside, tip, r * 0.95f, r * 0.85f)));
            finger = Blend.Min(finger, Shapes.Ball(p - knuckle, r * 1.32f), 0.006f);
            fingers = Blend.Min(fingers, finger, 0.0045f);
            back = Blend.Min(back, Shapes.Rod(p, knuckle, WristOfFist + new Vector3(0, y * 0.42f, 0.012f), 0.0125f, 0.017f), 0.014f);
        }

        Vector3 root = new(0.010f, -0.020f, -0.060f), joint = new(0, 0.012f, -0.042f), end = new(-0.006f, 0.042f, -0.034f), nail = new(-0.010f, 0.064f, -0.0285f);
        var thumb = Blend.Min(Shapes.Rod(p, WristOfFist, root, 0.020f, 0.0185f), Shapes.Rod(p, root, joint, 0.0185f, 0.0135f), 0.012f);
        thumb = Blend.Min(thumb, Shapes.Rod(p, joint, end, 0.0128f, 0.0118f), 0.005f);
        thumb = Blend.Min(thumb, Shapes.Rod(p, end, nail, 0.0118f, 0.0098f), 0.004f);
        back = Blend.Min(back, Shapes.Rod(p, new Vector3(0.024f, -0.004f, -0.034f), WristOfFist, 0.022f, 0.024f), 0.02f);
        return Blend.Min(Blend.Min(fingers, back, 0.010f), thumb, 0.010f);
    }

    /// <summary>A hand that hangs at rest. x points to the fingertips, y to the thumb, z out of the palm; the wrist is at 0.</summary>
    public static float Relaxed(Vector3 p)
    {
        float[] places = [0.030f, 0.0105f, -0.0090f, -0.0275f], radii = [0.0108f, 0.0114f, 0.0110f, 0.0098f];
        float[] starts = [0.084f, 0.088f, 0.084f, 0.077f], lengths = [0.92f, 1, 0.94f, 0.78f];
        float[] curls = [16, 26, 18], segments = [0.044f, 0.027f, 0.021f];
        var (hand, palm) = (1e9f, 1e9f);
        for (var i = 0; i < 4; i++)
        {
            var from = new Vector3(starts[i], places[i], 0);
            var (finger, angle) = (1e9f, 0f);
            for (var k = 0; k < 3; k++)
            {
                angle += (curls[k] + i * 5) * PI / 180;
                var length = segments[k] * lengths[i];
                var spread = (places[i] - 0.002f) * 0.9f * segments[k] * 4 * (k == 0 ? 1 : 0.3f);
                var to = from + new Vector3(Cos(angle) * length, spread, Sin(angle) * length);
                finger = Blend.Min(finger, Shapes.Rod(p, from, to, radii[i] * (1 - 0.05f * k), radii[i] * (0.95f - 0.05f * k)), 0.003f);
                from = to;
            }

            hand = Blend.Min(hand, finger, 0.0035f);
            palm = Blend.Min(palm, Shapes.Rod(p, new Vector3(0.008f, places[i] * 0.62f, 0), new Vector3(starts[i], places[i], 0), 0.0155f, 0.0132f), 0.012f);
        }

        Vector3 root = new(0.012f, 0.020f, 0.010f), joint = new(0.040f, 0.044f, 0.016f), end = new(0.070f, 0.056f, 0.022f), nail = new(0.095f, 0.056f, 0.026f);
        var thumb = Blend.Min(Shapes.Rod(p, root, joint, 0.019f, 0.0155f), Shapes.Rod(p, joint, end, 0.0145f, 0.0125f), 0.005f);
        thumb = Blend.Min(thumb, Shapes.Rod(p, end, nail, 0.0125f, 0.0105f), 0.004f);
        hand = Blend.Min(Blend.Min(hand, palm, 0.008f), thumb, 0.010f);
        return Blend.Min(hand, Shapes.Rod(p, new Vector3(-0.05f, 0, 0), new Vector3(0.015f, 0, 0), 0.031f, 0.027f), 0.012f);
    }

    /// <summary>The cuff over the end of the sleeve. x runs along the forearm, the wrist is at 0.</summary>
    public static float Cuff(Vector3 p)
    {
        var radius = 0.0415f - 0.15f * Min(0, p.X + 0.01f);
        return Blend.Max(Sqrt(p.Y * p.Y + p.Z * p.Z) - radius, Abs(p.X + 0.036f) - 0.046f, 0.008f);
    }
}
