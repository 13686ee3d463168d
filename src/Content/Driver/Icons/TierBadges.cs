/*
 * Draws one PNG badge per tier, a rounded plate in the tier's color with its number on it, and
 * adds it to a pack.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Driver.Icons;

/// <summary>The badges for how rare a piece of gear is, from common to the best.</summary>
internal static class TierBadges
{
    private const int Width = 104;
    private const int Height = 80;

    /// <summary>
    /// The index is the tier, so the order decides both file name and label: the first color gives
    /// Tier_0.png with the text T0.
    /// </summary>
    private static readonly string[] m_Colors = ["#8A9099", "#5CB3D6", "#63D08F", "#B45CF2", "#EE5A72"];

    public static void AddTo(PackWriter pack)
    {
        for (var tier = 0; tier < m_Colors.Length; tier++) pack.Add($"Tier_{tier}.png", Draw($"T{tier}", m_Colors[tier]));
    }

    private static byte[] Draw(string text, string color)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var plate = Pens.Fill(color);
        using var ink = Pens.Fill("#0B0B0D");
        using var font = InterFont.Bold(52);
        surface.Canvas.DrawRoundRect(new SKRect(0, 0, Width, Height), 16, 16, plate);
        // The y of the text is its baseline, so 19 pixels below the middle centers the capitals by
        // height.
        surface.Canvas.DrawText(text, Width / 2f, Height / 2f + 19, SKTextAlign.Center, font, ink);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
