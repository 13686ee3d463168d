namespace Duneshift.Engine;

/// <summary>An sRGB color with a byte per channel.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);

    public static readonly Color Black = new(0, 0, 0);

    public static readonly Color Clear = new(255, 255, 255, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the hash.</summary>
    public static Color Parse(string hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no color.");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = default;
        if (hex.StartsWith("#")) hex = hex[1..];
        if (hex.Length is not (6 or 8)) return false;
        if (!uint.TryParse(hex, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var bits)) return false;
        if (hex.Length == 6) bits = bits << 8 | 255;
        color = new Color((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color Lerp(Color from, Color to, float t)
    {
        return new Color(Mix(from.R, to.R), Mix(from.G, to.G), Mix(from.B, to.B), Mix(from.A, to.A));
        byte Mix(byte a, byte b) => (byte)MathF.Round(Math.Clamp(a + (b - a) * t, 0, 255));
    }

    /// <summary>The same color with another opacity, 0 to 1.</summary>
    public Color WithAlpha(float alpha) => this with { A = (byte)MathF.Round(Maths.Clamp01(alpha) * 255) };

    /// <summary>Multiplies each channel, as a tint does.</summary>
    public Color Times(Color tint) =>
        new((byte)(R * tint.R / 255), (byte)(G * tint.G / 255), (byte)(B * tint.B / 255), (byte)(A * tint.A / 255));

    /// <summary>The color in linear light, as materials use it.</summary>
    public Vector4 ToLight() => new(Light(R), Light(G), Light(B), A / 255f);

    /// <summary>The sRGB color of linear light.</summary>
    public static Color FromLight(Vector3 light)
    {
        return new Color(Part(light.X), Part(light.Y), Part(light.Z));
        static byte Part(float c) => (byte)MathF.Round(255 * Maths.Clamp01(c <= 0.0031308f ? c * 12.92f : 1.055f * MathF.Pow(c, 1 / 2.4f) - 0.055f));
    }

    public string ToHex() => A == 255 ? $"#{R:X2}{G:X2}{B:X2}" : $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    public override string ToString() => ToHex();

    private static float Light(byte part)
    {
        var c = part / 255f;
        return c <= 0.04045f ? c / 12.92f : MathF.Pow((c + 0.055f) / 1.055f, 2.4f);
    }
}
