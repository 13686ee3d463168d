using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Physics;

/// <summary>
/// An upright box that follows its object. Collisions ignore its rotation, because cars on the road turn by only a few degrees.
/// Rays take it into account.
/// </summary>
public sealed class BoxCollider : Component
{
    private Vector3 m_Center;
    private Vector3 m_Half;
    private Vector3 m_Previous;
    private bool m_Placed;
    private Body? m_Body;

    /// <summary>The middle of the box in the object's space.</summary>
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>A trigger reports who enters and leaves, but doesn't push.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>Contacts are reported with their impulse, but nothing is pushed.</summary>
    public bool ReportsOnly { get; set; }

    public int Layer => Object.Layer;

    /// <summary>The body that moves this box, or null for a static one.</summary>
    public Body? Body => m_Body.OrNone();

    internal int Id { get; set; }

    /// <summary>
    /// True if the box was moved further than anything can drive in a step. Its earlier contacts then no longer count.
    /// </summary>
    internal bool Jumped { get; private set; }

    internal Vector3 WorldCenter => m_Center;

    internal Vector3 Half => m_Half;

    internal Vector3 Previous => m_Previous;

    internal float MinZ => m_Center.Z - m_Half.Z;

    internal float MaxZ => m_Center.Z + m_Half.Z;

    internal float InverseMass => Body is { IsKinematic: false, Running: true } body && !IsTrigger ? 1 / body.Mass : 0;

    internal Vector3 Velocity => Body is { Running: true } body ? body.Velocity : Vector3.Zero;

    protected internal override void OnEnabled()
    {
        m_Body = Object.GetAbove<Body>();
        m_Placed = false;
        Refresh();
        RoadPhysics.Add(this);
    }

    protected internal override void OnDisabled() => RoadPhysics.Remove(this);

    protected internal override void OnShifted(Vector3 offset)
    {
        m_Center += offset;
        m_Previous += offset;
    }

    /// <summary>Reads the box's place at the start of a step.</summary>
    internal void Refresh()
    {
        const float farthestDrive = 10;
        var world = Object.World;
        var center = Vector3.Transform(Center, world);
        Jumped = m_Placed && Vector3.DistanceSquared(center, m_Center) > farthestDrive * farthestDrive;
        m_Placed = true;
        m_Center = center;
        m_Previous = center;
        var scale = new Vector3(
            new Vector3(world.M11, world.M12, world.M13).Length(),
            new Vector3(world.M21, world.M22, world.M23).Length(),
            new Vector3(world.M31, world.M32, world.M33).Length());
        m_Half = Size * scale / 2;
    }

    internal void Move(Vector3 way) => m_Center += way;
}
