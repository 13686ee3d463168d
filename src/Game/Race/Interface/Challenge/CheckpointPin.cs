/*
 * Draws a checkpoint as a disc with a flag in a color set from outside, or in green with a check
 * mark once it is passed.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>A checkpoint on the strip that shows the course.</summary>
public sealed class CheckpointPin : Element
{
    public CheckpointPin() => Size = new Vector2(30);

    /// <summary>
    /// Has no visible effect after IsPassed is set, as green then replaces it.
    /// </summary>
    public Color Color { get; set => Change(ref field, value); } = Palette.Ash;

    public bool IsPassed { get; set => Change(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        painter.Circle(painter.Area.Center, painter.Area.Width / 2, IsPassed ? Palette.Green : Color);
        painter.Icon(IsPassed ? Icons.Check : Icons.Flag, painter.Area.Center, 18, Palette.Ink);
    }
}
