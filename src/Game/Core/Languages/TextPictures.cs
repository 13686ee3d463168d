using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Languages;

/// <summary>The small pictures that texts can hold: a coin before its amount, the badge of a car's tier.</summary>
public static class TextPictures
{
    public const string Coin = "<sprite=\"QzAtlas\" index=0>";
    public const string Diamond = "<sprite=\"QzAtlas\" index=1>";
    public const string First = "<sprite=\"QzAtlas\" index=2>";
    public const string Fuel = "<sprite=\"QzAtlas\" index=4>";
    public const string FullTank = "<sprite=\"QzAtlas\" index=5>";
    public const string Trophy = "<sprite=\"QzAtlas\" index=6>";

    /// <summary>By index; an empty text is an index that no text uses.</summary>
    private static readonly string[] m_Signs = ["rewards/Coin", "rewards/Diamond", "icons/First", "", "rewards/Can", "icons/Tank", "icons/trophy"];

    /// <summary>The index of the only sign that is drawn in the color of the text around it.</summary>
    private const int FirstPlace = 2;

    private static readonly Color[] m_TierColors =
        [new(90, 179, 210), new(102, 214, 144), new(180, 62, 236), new(225, 69, 103), new(235, 187, 75)];

    internal static void Register()
    {
        InlinePictures.Register("QzAtlas", DrawSign);
        InlinePictures.Register("TierAtlas", DrawTier);
    }

    public static string Money(bool inDiamonds) => inDiamonds ? Diamond : Coin;

    /// <summary>The markup for a tier's badge within a text.</summary>
    public static string Tier(int tier) => $"<sprite=\"TierAtlas\" index={tier - 1}>";

    /// <summary>Draws a tier's badge, in its color.</summary>
    public static void DrawTierChip(Painter painter, in Area chip, int tier, float fontSize, float radius = Measure.InnerRadius - 1)
    {
        painter.Box(chip, m_TierColors[Math.Clamp(tier, 1, m_TierColors.Length) - 1], radius);
        painter.Caption(chip, $"T{tier}", fontSize, FontWeight.ExtraBold, Palette.Ink);
    }

    private static void DrawSign(Painter painter, int index, Area area, Color color)
    {
        if (m_Signs.ElementAtOrDefault(index) is not { Length: > 0 } sign) return;
        var parts = sign.Split('/');
        if (PackLibrary.Load(parts[0]) is { } pack)
            painter.Picture(pack.Texture(parts[1]), area, index == FirstPlace ? color : Color.White, keepsAspect: true);
    }

    private static void DrawTier(Painter painter, int index, Area area, Color color) =>
        DrawTierChip(painter, area, index + 1, area.Height * 0.62f, area.Height * 0.2f);
}
