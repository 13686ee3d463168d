using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>
/// The background of a duel's result: a dark half for each player, and between them a slanted window with both cars.
/// </summary>
public sealed class DuelSlabs : Element
{
    /// <summary>Sideways per height of everything that leans: 74.3 degrees.</summary>
    public const float Lean = 0.281f;

    private const float WindowWidth = 784;
    private const float StrokeInset = 20;
    private const float StrokeWidth = 13;

    public DuelSlabs() => (Anchor, CatchesPointers) = (Anchor.Fill, true);

    public Color LeftColor { get; set => Change(ref field, value); } = Palette.Steel;

    public Color RightColor { get; set => Change(ref field, value); } = Palette.Steel;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        var (middle, lean) = (area.Center.X, area.Height * Lean / 2);
        var ground = Palette.Panel.WithAlpha(0.94f);
        var (left, right) = (middle - WindowWidth / 2, middle + WindowWidth / 2);
        painter.Polygon([new(-4, -4), new(left + lean, -4), new(left - lean, area.Bottom + 4), new(-4, area.Bottom + 4)], ground);
        painter.Polygon(
            [new(right + lean, -4), new(area.Right + 4, -4), new(area.Right + 4, area.Bottom + 4), new(right - lean, area.Bottom + 4)], ground);
        Stroke(left + StrokeInset, LeftColor);
        Stroke(right - StrokeInset - StrokeWidth, RightColor);

        void Stroke(float x, Color color) => painter.Polygon(
            [new(x + lean, -4), new(x + lean + StrokeWidth, -4), new(x - lean + StrokeWidth, area.Bottom + 4), new(x - lean, area.Bottom + 4)], color);
    }
}
