using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// A lamp that lights its surroundings. The renderer only uses the few strongest around the camera. The sun and rows of street
/// lamps are in <see cref="Surroundings"/>.
/// </summary>
public sealed class Light : Component
{
    /// <summary>The linear light that a white wall reflects at a distance of one metre.</summary>
    public Vector3 Color { get; set; } = Vector3.One;

    /// <summary>Metres at which the light ends.</summary>
    public float Range { get; set; } = 10;

    /// <summary>Angle of the light cone along the object's forward axis in degrees; 0 shines in all directions.</summary>
    public float BeamAngle { get; set; }

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
