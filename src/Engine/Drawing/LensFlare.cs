using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>The glare of a bright lamp: a round glow that always faces the eye.</summary>
public sealed class LensFlare : Component
{
    /// <summary>Linear light; its length is the strength at brightness 1.</summary>
    public Vector3 Color { get; set; } = Vector3.One;

    public float Brightness { get; set; } = 1;

    /// <summary>Radius of the bright core in metres; a wide faint halo surrounds it.</summary>
    public float Size { get; set; } = 0.4f;

    /// <summary>The lamp shines only forward, so its glare can't be seen from behind.</summary>
    public bool IsDirected { get; set; }

    /// <summary>The light that reaches an eye at that position.</summary>
    public Vector3 LightTowards(Vector3 eye)
    {
        var light = Color * Brightness;
        return IsDirected ? light * Maths.Clamp01(4 * Vector3.Dot(Object.Forward, Vector3.Normalize(eye - Object.Position))) : light;
    }

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
