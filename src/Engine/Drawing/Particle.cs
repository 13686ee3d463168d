namespace Duneshift.Engine.Drawing;

internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>0 when thrown out, 1 at its end.</summary>
    public float Age;
}
