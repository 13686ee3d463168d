using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>
/// A drop on glass. Like a small lens it shows the world upside down, with the dark road above and the sky below. Its middle is
/// transparent.
/// </summary>
internal static class RainDrop
{
    private const int Size = 32;

    public static Texture Picture { get; } = Draw();

    /// <summary>A drop that the wind drives up the pane, with its trail.</summary>
    public static Texture Running { get; } = DrawRunning();

    private static Texture DrawRunning()
    {
        var pixels = new byte[Size * Size * 4];
        for (var row = 0; row < Size; row++)
        for (var column = 0; column < Size; column++)
        {
            var place = new Vector2(column + 0.5f, row + 0.5f) * 2 / Size - Vector2.One;
            // The trail isn't quite straight.
            var aside = place.X - 0.1f * MathF.Sin(place.Y * 3.5f);
            var head = Blend.Step(0.17f, 0.08f, new Vector2(aside, (place.Y + 0.72f) * 0.7f).Length());
            var trace = Blend.Step(0.075f, 0.02f, MathF.Abs(aside)) * Blend.Step(0.95f, -0.7f, place.Y) * Blend.Step(-0.8f, -0.7f, place.Y);
            var at = (row * Size + column) * 4;
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(aside > 0 ? 235 : 120);
            pixels[at + 3] = (byte)(255 * MathF.Max(0.8f * head, 0.5f * trace));
        }

        return Texture.FromPixels("RunningDrop", Size, Size, pixels);
    }

    private static Texture Draw()
    {
        var pixels = new byte[Size * Size * 4];
        for (var row = 0; row < Size; row++)
        for (var column = 0; column < Size; column++)
        {
            var place = new Vector2(column + 0.5f, row + 0.5f) * 2 / Size - Vector2.One;
            // Wider at the bottom, like drops on a slope.
            var away = new Vector2(place.X * (1.12f + 0.18f * -place.Y), place.Y).Length() / 0.9f;
            var cover = Blend.Step(1, 0.7f, away) * (0.16f + 0.5f * Blend.Step(0.3f, 0.9f, away));
            var light = 0.3f + 0.7f * Blend.Step(-0.3f, 0.6f, place.Y) * Blend.Step(0.3f, 0.75f, away);
            var spark = Blend.Step(0.2f, 0.08f, Vector2.Distance(place, new Vector2(-0.32f, -0.38f)));
            var at = (row * Size + column) * 4;
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(255 * MathF.Min(1, light + spark));
            pixels[at + 3] = (byte)(255 * MathF.Max(cover, spark * 0.9f));
        }

        return Texture.FromPixels("RainDrop", Size, Size, pixels);
    }
}
