using Duneshift.Content.Modelling.Portraits;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Cars;

/// <summary>How a finish of a car looks.</summary>
internal sealed record PartLook(Vector3 Color, float Roughness) : SurfaceLook(Color, Roughness)
{
    private const float MostGlow = 4;

    /// <summary>Emitted light, as a multiple of the color.</summary>
    public float Glow
    {
        get;
        init
        {
            field = value;
            Light = Color * value;
        }
    }

    public PartKind Kind { get; init; }

    /// <summary>Writes looks side by side into two pictures: colors with their kind, and the four other values.</summary>
    public static (Texture Colors, Texture Natures) Pictures(IReadOnlyList<PartLook> looks)
    {
        var colors = new List<byte>();
        var natures = new List<byte>();
        foreach (var look in looks)
        {
            colors.AddRange([Screen(look.Color.X), Screen(look.Color.Y), Screen(look.Color.Z), (byte)(255 - (int)look.Kind)]);
            natures.AddRange([Byte(look.Roughness), Byte(look.Metal), Byte(look.Coat), (byte)(255 - Byte(look.Glow / MostGlow))]);
        }

        return (
            Texture.FromPixels("CarFinishes", looks.Count, 1, [.. colors]),
            Texture.FromPixels("CarFinishes_Data", looks.Count, 1, [.. natures], isColor: false));
    }

    private static byte Screen(float light) =>
        Byte(light <= 0.0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f);

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
