/*
 * Draws a glass bar with an arrow near each end and tick marks spread evenly around the middle.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>The scale on which the knob of the stick slides.</summary>
public sealed class StickTrack : Element
{
    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var quiet = Palette.Chalk.WithAlpha(0.8f);
        painter.Glass(area, 0.62f, area.Height / 2);
        painter.Icon(Icons.Left, new Vector2(44, area.Center.Y), 40, quiet);
        painter.Icon(Icons.Right, new Vector2(area.Right - 44, area.Center.Y), 40, quiet);
        for (var i = -4; i <= 4; i++)
        {
            // The middle has no tick, which leaves four on either side, the outermost 4 * 46 = 184
            // units away.
            if (i == 0) continue;
            // Long and short ticks alternate: even steps reach 10 units up and down, odd ones 6.
            var half = new Vector2(0, i % 2 == 0 ? 10 : 6);
            var middle = area.Center + new Vector2(i * 46, 0);
            painter.Line(middle - half, middle + half, Palette.Chalk.WithAlpha(0.4f), 3, hasRoundEnds: true);
        }
    }
}
