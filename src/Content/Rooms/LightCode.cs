using static System.MathF;

namespace Duneshift.Content.Rooms;

/// <summary>
/// Encodes light in four bytes: its color at full strength, and the root of its strength. Encoded values can be interpolated like
/// colors.
/// </summary>
internal static class LightCode
{
    /// <summary>The brightest light that can be written.</summary>
    private const float Most = 16;

    /// <summary>White light of strength 1, which doesn't change what it is multiplied with.</summary>
    public const uint One = 0x40FFFFFF;

    public static uint Of(Vector3 light)
    {
        var strength = Sqrt(Math.Clamp(MathF.Max(light.X, MathF.Max(light.Y, light.Z)) / Most, 1e-5f, 1));
        var root = MathF.Max(1, Ceiling(strength * 255));
        var color = Vector3.Clamp(light / (Most * (root / 255) * (root / 255)), Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)root << 24;
    }
}
