using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>A gauge with a needle. The dial's marks need not be evenly spaced.</summary>
public sealed class Indicator : Component
{
    private const float FarBeyondDial = 100_000;
    private const float Stop = 0.1f;

    /// <summary>The values at the marks, in ascending order.</summary>
    public List<float> ValueIntervals = [0, 250];

    /// <summary>The needle's angles in degrees at those marks.</summary>
    public List<float> AngleIntervals = [-120, 120];

    /// <summary>Points along its own up axis and looks into the dial.</summary>
    public SceneObject? Needle;

    private Vector3 m_LocalAxis;

    [NotTemplateData]
    public float Value { get; set; }

    /// <summary>The needle's angle for a value; it stops just beyond the first and the last mark.</summary>
    public float MapValueToAngle(float value)
    {
        var last = ValueIntervals.Count - 1;
        if (value <= ValueIntervals[0])
            return Between(value, -FarBeyondDial, AngleIntervals[0] - Stop, ValueIntervals[0], AngleIntervals[0]);
        for (var i = 0; i < last; i++)
            if (value <= ValueIntervals[i + 1])
                return Between(value, ValueIntervals[i], AngleIntervals[i], ValueIntervals[i + 1], AngleIntervals[i + 1]);
        return Between(value, ValueIntervals[last], AngleIntervals[last], FarBeyondDial, AngleIntervals[last] + Stop);
    }

    protected override void OnStarted()
    {
        if (Needle.Exists()) m_LocalAxis = Vector3.Transform(-Needle.Forward, Quaternion.Inverse(Object.Rotation));
    }

    protected override void OnFrame()
    {
        if (IRace.Current == null) Value = 0;
        if (!Needle.Exists()) return;
        var axis = Vector3.Transform(m_LocalAxis, Object.Rotation);
        var zero = Vector3.Cross(Object.Right, axis);
        var direction = Vector3.Transform(zero, Maths.AngleAxis(MapValueToAngle(Value), axis));
        Needle.Rotation = Maths.LookRotation(-axis, direction);
    }

    private static float Between(float value, float from, float fromAngle, float to, float toAngle) =>
        fromAngle + (value - from) / (to - from) * (toAngle - fromAngle);
}
