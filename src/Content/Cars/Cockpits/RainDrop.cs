using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>
/// A drop on glass: like a small lens it shows the world upside down, the dark road above and the sky below. One sees
/// through its middle.
/// </summary>
internal static class RainDrop
{
    private const int Size = 32;

    public static Texture Picture { get; } = Draw();

    private static Texture Draw()
    {
        var pixels = new byte[Size * Size * 4];
        for (var row = 0; row < Size; row++)
        for (var column = 0; column < Size; column++)
        {
            var place = new Vector2(column + 0.5f, row + 0.5f) * 2 / Size - Vector2.One;
            // Heavier below, as drops on a slope are.
            var away = new Vector2(place.X * (1.12f + 0.18f * -place.Y), place.Y).Length() / 0.9f;
            var cover = Blend.Step(1, 0.86f, away) * (0.3f + 0.7f * Blend.Step(0.35f, 0.95f, away));
            var light = 0.1f + 0.8f * Blend.Step(-0.15f, 0.75f, place.Y) * Blend.Step(0.3f, 0.75f, away);
            var spark = Blend.Step(0.2f, 0.08f, Vector2.Distance(place, new Vector2(-0.32f, -0.38f)));
            var at = (row * Size + column) * 4;
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(255 * MathF.Min(1, light + spark));
            pixels[at + 3] = (byte)(255 * MathF.Max(cover, spark * 0.9f));
        }

        return Texture.FromPixels("RainDrop", Size, Size, pixels);
    }
}
