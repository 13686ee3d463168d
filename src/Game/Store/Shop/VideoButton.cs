using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>A button that offers something for videos, with the number of those already watched.</summary>
public sealed class VideoButton : Pressable, IHasText
{
    private const float BarHeight = 5;

    public VideoButton() => Size = new Vector2(330, 80);

    public string Text { get; set => Change(ref field, value); } = "";

    public int Watched { get; set => Change(ref field, value); }

    /// <summary>The number of videos. A single one isn't shown as a count.</summary>
    public int Needed { get; set => Change(ref field, value); }

    /// <summary>Whether it is locked for another reason than missing videos.</summary>
    public bool Locked { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        var isOpen = Usable && !Locked;
        painter.Glass(area);
        if (isOpen) painter.Box(area, Palette.Chalk.WithAlpha(0.06f + 0.1f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        var color = isOpen ? Palette.Chalk : Palette.Ash;
        var hasCount = Needed > 1 && !Locked;
        painter.Caption(
            area.Inset(new Edges(26, 0, hasCount ? 110 : 26, 0)), Text, TextSize.Button, FontWeight.Bold, color,
            Locked ? Icons.Lock : Icons.Video, align: TextAlign.Left);
        if (hasCount)
        {
            painter.Caption(
                area.Inset(new Edges(20, 0)), $"{Watched}/{Needed}", TextSize.Row, FontWeight.ExtraBold, color, leans: true, align: TextAlign.Right);
            painter.Clip(area, Measure.Radius);
            painter.Box(new Area(area.X, area.Bottom - BarHeight, area.Width * Watched / Needed, BarHeight), color, 0);
            painter.EndClip();
        }

        painter.EndTransform();
    }
}
