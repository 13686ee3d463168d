using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>A button that restarts a completed mission for a video.</summary>
public sealed class RestartButton : Pressable
{
    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(Usable ? 0.13f + 0.09f * Hover - 0.09f * Press : 0.05f));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var color = Usable ? Palette.Chalk : Palette.Ash;
        painter.Icon(Icons.Video, new Vector2(area.Center.X, area.Y + 22), 30, color);
        painter.Caption(
            new Area(area.X + 3, area.Bottom - 32, area.Width - 6, 24), Localization.Localize("ID_Retry"), TextSize.Label, FontWeight.SemiBold, color);
        painter.EndTransform();
    }
}
