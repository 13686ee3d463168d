using Duneshift.Engine.Interface;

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
        painter.Icon(Icons.Video, area.Center - new Vector2(24, 0), 32, color);
        painter.Icon(Icons.Retry, area.Center + new Vector2(24, 0), 28, color);
        painter.EndTransform();
    }
}
