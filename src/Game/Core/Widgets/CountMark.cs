/*
 * Draws the count on a green disc over a larger dark one, which leaves a rim of 3 units. Show
 * hands the beat to the base class, then sets count and visibility together, so a count of 0 or
 * less hides the mark.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A count at the corner of a button; hidden while it is 0.</summary>
public sealed class CountMark : NewsMark
{
    public CountMark() => Size = new Vector2(32);

    public int Count { get; private set => Change(ref field, value); }

    public void Show(int count, bool beats)
    {
        Beat(beats);
        (Count, Shown) = (count, count > 0);
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Circle(area.Center, 16, Palette.Ink);
        painter.Circle(area.Center, 13, Palette.Green);
        painter.Caption(area.Inset(new Edges(5, 0)), $"{Count}", 17, FontWeight.Bold, Palette.Ink);
    }
}
