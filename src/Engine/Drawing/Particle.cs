namespace Duneshift.Engine.Drawing;

internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>From 0 at its start to 1 at its end.</summary>
    public float Age;

    /// <summary>How far its picture is turned, in radians, so that neighbours look different.</summary>
    public float Turn;
}
