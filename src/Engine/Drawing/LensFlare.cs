using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>The glare of a bright lamp: a round glow that always faces the camera.</summary>
public sealed class LensFlare : Component
{
    /// <summary>Linear light at brightness 1.</summary>
    public Vector3 Color { get; set; } = Vector3.One;

    public float Brightness { get; set; } = 1;

    /// <summary>Radius of the bright core in metres. It has a larger, faint halo.</summary>
    public float Size { get; set; } = 0.4f;

    /// <summary>True if the lamp only shines forward, so that there is no glare from behind.</summary>
    public bool IsDirected { get; set; }

    /// <summary>The light towards a viewer at that position.</summary>
    public Vector3 LightTowards(Vector3 eye)
    {
        var light = Color * Brightness;
        return IsDirected ? light * Maths.Clamp01(4 * Vector3.Dot(Object.Forward, Vector3.Normalize(eye - Object.Position))) : light;
    }

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
