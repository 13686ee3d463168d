using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>The back button at the upper left. It slides out of sight on the first screen.</summary>
public sealed class BackButton : Pressable
{
    private const float HiddenX = -228;

    public BackButton()
    {
        (Dock, Position, Size) = (Anchor.TopLeft, new Vector2(HiddenX, -16), new Vector2(208, 76));
        Add(new Keycap { Text = "Esc", Anchor = Anchor.Left, X = 137 });
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        // Its left corners lie beyond the screen's edge.
        var area = painter.Area with { X = -Measure.Radius, Width = painter.Area.Width + Measure.Radius };
        painter.Glass(area);
        painter.Box(area, Palette.Chalk.WithAlpha(0.13f + 0.09f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
        painter.Icon(Icons.Back, new Vector2(60, area.Center.Y), 40, Color.Lerp(Palette.Chalk, Palette.Cyan, Press));
        painter.EndTransform();
    }
}
