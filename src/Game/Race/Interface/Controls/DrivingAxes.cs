using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>
/// The arrow keys and the gamepad as axes. For a key, the steering moves gradually like a stick, but pedals react at once.
/// </summary>
public sealed class DrivingAxes
{
    /// <summary>The least steering for a pressed key; below this it would have no noticeable effect.</summary>
    private const float KeyStart = 0.1f;
    private const float SteerRate = 2.5f;

    /// <summary>The car continues to roll for a while, so releasing a key ends the steering quickly.</summary>
    private const float ReturnRate = 6;

    private float m_Horizontal;

    /// <summary>The stick gives the same direction keys as the direction pad, but it steers.</summary>
    public static bool IsStickPushed => new Vector2(Input.Axis(PadAxis.LeftX), Input.Axis(PadAxis.LeftY)).Length() > 0.3f;

    public float Horizontal => Input.Axis(PadAxis.LeftX) is var stick && MathF.Abs(stick) > MathF.Abs(m_Horizontal) ? stick : m_Horizontal;

    /// <summary>
    /// The brake wins over a throttle that is still held. The stick has no part in it: no thumb steers without pushing it a little up
    /// or down.
    /// </summary>
    public float Vertical => Input.IsDown(Key.Down) ? -1 : Input.IsDown(Key.Up) ? 1 : 0;

    /// <summary>0 while it is not touched.</summary>
    public float LeftTrigger => Input.Axis(PadAxis.LeftTrigger);

    public float RightTrigger => Input.Axis(PadAxis.RightTrigger);

    public void Update()
    {
        var target = (Input.IsDown(Key.Right) ? 1 : 0) - (Input.IsDown(Key.Left) ? 1 : 0);
        if (target != 0 && m_Horizontal * target <= 0) m_Horizontal = KeyStart * target;
        m_Horizontal = Maths.MoveTowards(m_Horizontal, target, (target == 0 ? ReturnRate : SteerRate) * Clock.RealDelta);
    }
}
