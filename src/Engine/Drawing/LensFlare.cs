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

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
