using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Turns while an answer is awaited.</summary>
public sealed class Spinner : Ring
{
    private const float DegreesPerSecond = -180;

    public Spinner() => (Size, Stroke, Value, Color) = (new Vector2(42), 5, 0.28f, Palette.Chalk);

    protected override void OnFrame() => Rotation += new Vector3(0, 0, DegreesPerSecond * Clock.RealDelta);
}
