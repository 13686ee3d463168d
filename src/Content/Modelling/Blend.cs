using static System.MathF;

namespace Duneshift.Content.Modelling;

/// <summary>
/// Smooth versions of maximum, clamping and steps, with which surfaces meet in rounded edges that keep their highlights smooth.
/// </summary>
internal static class Blend
{
    /// <summary>The larger value, rounded over a range of the given width; the fillet's radius is about 0.57 of it.</summary>
    public static float Max(float a, float b, float width)
    {
        var overlap = MathF.Max(width - Abs(a - b), 0) / width;
        return MathF.Max(a, b) + overlap * overlap * overlap * width / 6;
    }

    public static float Min(float a, float b, float width) => -Max(-a, -b, width);

    /// <summary>The positive part of a value, with a smooth transition of the given width around 0.</summary>
    public static float Positive(float value, float width) =>
        value > width ? value : value < -width ? 0 : (value + width) * (value + width) / (4 * width);

    /// <summary>From 0 to 1 while x goes from one end to the other, without a kink in its curvature.</summary>
    public static float Step(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * x * (x * (x * 6 - 15) + 10);
    }
}
