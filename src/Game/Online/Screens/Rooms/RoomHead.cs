using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Online.Screens;

/// <summary>The head of whatever shows a room: its road, the cars it lets in, its rank and name.</summary>
internal static class RoomHead
{
    private const float ChipSize = 52;
    private const float ChipStep = 60;

    /// <summary>The road as the room's races show it.</summary>
    public static Texture? Picture(int room) =>
        PackLibrary.Load($"mapicons_{Season.Summer}") is { } pictures && pictures.Has($"Room_{room}.png") ? pictures.Texture($"Room_{room}") : null;

    /// <param name="area">Its upper corners are round.</param>
    /// <param name="tint">What the road is multiplied by.</param>
    public static void Draw(Painter painter, in Area area, RoomViewModel room, int index, Color tint, Color nameColor)
    {
        DrawRoad(painter, area, index, tint);
        DrawTiers(painter, new Vector2(area.X + 28, area.Y + 28), room.Tiers);
        var line = new Area(area.X + 40, area.Bottom - 114, area.Width - 80, 28);
        painter.Text(
            Texts.Lay(room.RankHeading, new TextFormat(TextSize.Label, FontWeight.SemiBold, Tracking: 0.06f)),
            new Vector2(line.X, line.Y), nameColor);
        painter.Caption(
            new Area(line.X - 3, area.Bottom - 92, line.Width, 80), room.Heading, TextSize.Title, FontWeight.ExtraBold, nameColor,
            leans: true, align: TextAlign.Left);
    }

    public static void DrawRoad(Painter painter, in Area area, int room, Color tint)
    {
        painter.Clip(area);
        // The lower corners lie beyond the clip.
        painter.Clip(area with { Height = area.Height + 2 * Measure.Radius }, Measure.Radius);
        if (Picture(room) is { } road) painter.Picture(road, area, tint, covers: true);
        painter.Scrim(
            area with { Y = area.Y + area.Height * 0.3f, Height = area.Height * 0.7f }, Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(0.86f));
        painter.EndClip();
        painter.EndClip();
    }

    public static void DrawTiers(Painter painter, Vector2 at, List<int> tiers)
    {
        for (var i = 0; i < tiers.Count; i++)
            TextPictures.DrawTierChip(painter, new Area(at.X + i * ChipStep, at.Y, ChipSize, ChipSize), tiers[i], TextSize.Row, Measure.InnerRadius);
    }
}
