using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// A lamp that lights what is near it. The renderer takes the strongest few around the camera; the sun and rows of
/// street lamps belong to <see cref="Surroundings"/>.
/// </summary>
public sealed class Light : Component
{
    /// <summary>Linear light that a white wall one metre away throws back.</summary>
    public Vector3 Color { get; set; } = Vector3.One;

    /// <summary>Metres after which nothing is left.</summary>
    public float Range { get; set; } = 10;

    /// <summary>Opening of a beam along the object's forward axis in degrees; 0 shines all around.</summary>
    public float BeamAngle { get; set; }

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
