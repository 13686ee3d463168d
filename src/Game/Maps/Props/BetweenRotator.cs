/*
 * Runs a clock back and forth between 0 and Duration and turns it, through a cosine, into a share
 * of the way from FirstEuler to SecondEuler. The clock runs on even while there is no target.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Maps.Props;

/// <summary>Swings an object between two angles; the factors shape the curve of the movement.</summary>
public sealed class BetweenRotator : Component
{
    private float m_Time;
    private float m_Direction;

    public SceneObject? Target { get; set; }

    public Vector3 FirstEuler { get; set; }

    public Vector3 SecondEuler { get; set; }

    public float OutsideFactor { get; set; } = 0.5f;

    public float FunctionFactor { get; set; } = -1;

    public float FunctionPlus { get; set; } = 1;

    public float FunctionInsideFactor { get; set; } = 1;

    public float FunctionInsidePlus { get; set; }

    /// <summary>Seconds from one angle to the other.</summary>
    public float Duration { get; set; } = 1;

    protected override void OnFrame()
    {
        // The time can overshoot either end by a part of a frame; the clamp below hides that.
        if (m_Time >= Duration) m_Direction = -1;
        if (m_Time <= 0) m_Direction = 1;
        m_Time += m_Direction * Clock.Delta;
        if (!Target.Exists()) return;

        var way = MathF.Cos(Maths.Clamp01(m_Time / Duration) * MathF.PI * FunctionInsideFactor + FunctionInsidePlus);
        // With the default factors this is (1 - cos) / 2: 0 at the start, 0.5 at half time and 1
        // at the end, so the swing slows at both ends.
        var share = Maths.Clamp01((way * FunctionFactor + FunctionPlus) * OutsideFactor);
        Target.LocalEuler = FirstEuler + (SecondEuler - FirstEuler) * share;
    }
}
