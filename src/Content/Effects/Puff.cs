using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Effects;

/// <summary>A small ragged cloud, of which smoke and dust are made.</summary>
internal static class Puff
{
    private const int Size = 128;

    public static Texture Picture { get; } = Draw();

    private static Texture Draw()
    {
        var pixels = new byte[Size * Size * 4];
        for (var row = 0; row < Size; row++)
        for (var column = 0; column < Size; column++)
        {
            var (u, v) = ((column + 0.5f) / Size, (row + 0.5f) / Size);
            var fromMiddle = 2 * new Vector2(u - 0.5f, v - 0.5f).Length();
            var billows = Grain.Clouds(u, v, 4, 4, 17);
            // The billows eat into the rim, so that no puff is round.
            var cover = Math.Clamp((1 - fromMiddle) * 1.6f + (billows - 0.55f) * 1.5f, 0, 1) * Math.Clamp((1 - fromMiddle) * 5, 0, 1);
            var at = (row * Size + column) * 4;
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(255 * (0.78f + 0.22f * Grain.Clouds(u, v, 3, 3, 5)));
            pixels[at + 3] = (byte)(255 * cover * cover * (3 - 2 * cover));
        }

        return Texture.FromPixels("Puff", Size, Size, pixels);
    }
}
