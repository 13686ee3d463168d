using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>The arrow keys and the gamepad as axes. A key swings its axis out within a third of a second, like a thumb a stick.</summary>
public sealed class DrivingAxes
{
    private const float KeySpeed = 3;
    private const float DeadZone = 0.05f;

    /// <summary>Where a key's axis begins: below this nobody would feel that it was pressed.</summary>
    private const float KeyStart = 0.1f;

    private float m_Horizontal;
    private float m_Vertical;

    public float Horizontal => Stronger(m_Horizontal, Input.Axis(PadAxis.LeftX));

    public float Vertical => Stronger(m_Vertical, Input.Axis(PadAxis.LeftY));

    /// <summary>0 while it is not touched.</summary>
    public float LeftTrigger => Pressed(PadAxis.LeftTrigger);

    public float RightTrigger => Pressed(PadAxis.RightTrigger);

    public bool AreUsed => Horizontal != 0 || Vertical != 0 || LeftTrigger != 0 || RightTrigger != 0;

    public void Update()
    {
        m_Horizontal = Swing(m_Horizontal, Key.Left, Key.Right);
        m_Vertical = Swing(m_Vertical, Key.Down, Key.Up);
    }

    private static float Swing(float value, Key negative, Key positive)
    {
        var target = (Input.IsDown(positive) ? 1 : 0) - (Input.IsDown(negative) ? 1 : 0);
        if (target != 0 && value * target <= 0) value = KeyStart * target;
        return Maths.MoveTowards(value, target, KeySpeed * Clock.RealDelta);
    }

    private static float Stronger(float keys, float stick)
    {
        if (MathF.Abs(stick) < DeadZone) stick = 0;
        return MathF.Abs(stick) > MathF.Abs(keys) ? stick : keys;
    }

    private static float Pressed(PadAxis trigger) => Input.Axis(trigger) is > DeadZone and var value ? value : 0;
}
