using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>
/// A dark, slanted band across the screen with two orange edges. At the top it reaches to the right end, where the balances are
/// to which the reward flies.
/// </summary>
public sealed class LevelBand : Element
{
    /// <summary>How far it moves to the right for each unit up.</summary>
    public const float Lean = 0.285f;

    private const float HalfWidth = 453;
    private const float EdgeWidth = 13;
    private const float ShelfHeight = 104;

    /// <summary>0 when closed, 1 when fully open.</summary>
    public float Openness { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        var (area, half, shelf) = (painter.Area, HalfWidth * Openness, painter.Area.Y + ShelfHeight * Openness);
        painter.Box(area, Palette.Ink.WithAlpha(0.5f * Openness), 0);
        var corner = Middle(shelf) + half;
        painter.Box(new Area(corner, area.Y, area.Right - corner, shelf - area.Y), Palette.Panel, 0);
        Draw(-half, half, area.Y, Palette.Panel.WithAlpha(0.98f));
        Draw(-half - EdgeWidth, -half, area.Y, Palette.Orange);
        Draw(half, half + EdgeWidth, shelf, Palette.Orange);
        painter.Box(new Area(corner, shelf, area.Right - corner, EdgeWidth * Openness), Palette.Orange, 0);

        float Middle(float y) => area.Center.X + Lean * (area.Center.Y - y);

        void Draw(float left, float right, float top, Color color) => painter.Polygon(
            [
                new(Middle(top) + left, top), new(Middle(top) + right, top), new(Middle(area.Bottom) + right, area.Bottom),
                new(Middle(area.Bottom) + left, area.Bottom),
            ],
            color);
    }
}
