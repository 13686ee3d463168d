using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Shown while the game waits for an answer.</summary>
public sealed class Spinner : Ring
{
    private const float DegreesPerSecond = 180;
    private const float Share = 0.28f;

    public Spinner() => (Size, Stroke, Value, Color) = (new Vector2(42), 5, Share, Palette.Chalk);

    /// <summary>Draws a spinner within another element, which must be redrawn in every frame.</summary>
    public static void Draw(Painter painter, Vector2 center, float radius, float width) => painter.Arc(
        center, radius, (float)(Clock.Real * DegreesPerSecond % 360), Share * 360, Palette.Chalk, width, hasRoundEnds: true);

    protected override void OnFrame() => Rotation -= new Vector3(0, 0, DegreesPerSecond * Clock.RealDelta);
}
