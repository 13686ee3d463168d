using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Physics;

/// <summary>
/// A car on real suspension: a rigid body on flat ground that bounces, leans and slides. Used in the garage and at the finish;
/// traffic and races don't need it.
/// </summary>
public sealed class SpringCar : Component
{
    private const int PartsOfStep = 4;
    private const float Gravity = 9.81f;
    private const float StopStiffness = 10;

    /// <summary>How fast the wheels can be seen to steer, in radians per second.</summary>
    private const float SteeringPace = 2;

    /// <summary>Height of the centre of mass above the object's origin.</summary>
    private const float CenterHeight = 0.45f;

    private Vector3 m_Center;
    private Quaternion m_Rotation;
    private float m_ShownSteering;
    private Vector3 m_Inertia;
    private (Vector3 Position, Quaternion Rotation) m_Previous;
    private (Vector3 Position, Quaternion Rotation) m_Simulated;
    private (Vector3 Position, Quaternion Rotation) m_Shown;

    public List<SpringWheel> Wheels { get; set; } = [];

    public float Mass { get; set; } = 1500;

    /// <summary>The box that the moment of inertia is calculated from.</summary>
    public Vector3 Size { get; set; } = new(1.8f, 0.5f, 4.2f);

    public float Stiffness { get; set; } = 45_000;

    public float Damping { get; set; } = 3500;

    /// <summary>How far a wheel can move up and down, in metres.</summary>
    public float Travel { get; set; } = 0.2f;

    public float Friction { get; set; } = 1;

    /// <summary>Height of the ground.</summary>
    [NotTemplateData]
    public float Ground { get; set; }

    /// <summary>Switches the simulation off, so that other code can move the car.</summary>
    [NotTemplateData]
    public bool IsKinematic { get; set; } = true;

    /// <summary>Moves the parent object along, upright and at its own height, with everything else below it.</summary>
    [NotTemplateData]
    public bool TakesParentAlong { get; set; }

    /// <summary>Angle of the steered wheels in radians, positive to the right.</summary>
    [NotTemplateData]
    public float Steering { get; set; }

    /// <summary>From 0 to 1.</summary>
    [NotTemplateData]
    public float Brake { get; set; }

    [NotTemplateData]
    public bool Handbrake { get; set; }

    [NotTemplateData]
    public Vector3 Velocity { get; set; }

    /// <summary>Around each world axis, in radians per second.</summary>
    [NotTemplateData]
    public Vector3 AngularVelocity { get; set; }

    /// <summary>A force on the whole car during the next physics step.</summary>
    [NotTemplateData]
    public Vector3 Force { get; set; }

    /// <summary>From the object's origin to the centre of mass.</summary>
    private Vector3 Lift => Vector3.Transform(new Vector3(0, CenterHeight, 0), m_Rotation);

    /// <summary>How far the springs are compressed when the car stands still.</summary>
    private float Sag => Mass * Gravity / Math.Max(1, Wheels.Count) / Stiffness;

    protected internal override void OnCreated()
    {
        m_Inertia = Mass / 12 * new Vector3(
            Size.Y * Size.Y + Size.Z * Size.Z, Size.X * Size.X + Size.Z * Size.Z, Size.X * Size.X + Size.Y * Size.Y);
        foreach (var wheel in Wheels)
            if (wheel.Place.Exists()) wheel.Hub = Object.ToLocalPoint(wheel.Place.Position);
    }

    protected internal override void OnPhysicsStep()
    {
        if (IsKinematic) return;
        // If other code has moved the car since the last frame, continue from there.
        var place = (Object.Position, Object.Rotation);
        m_Previous = place == m_Shown ? m_Simulated : place;
        m_Rotation = m_Previous.Rotation;
        m_Center = m_Previous.Position + Lift;
        for (var i = 0; i < PartsOfStep; i++) Advance(Clock.StepLength / PartsOfStep);
        Force = Vector3.Zero;
        m_Simulated = (m_Center - Lift, m_Rotation);
        Show(m_Simulated);
    }

    /// <summary>Interpolates the car between its last two steps.</summary>
    protected internal override void OnFrame()
    {
        if (IsKinematic || (Object.Position, Object.Rotation) != m_Shown) return;
        var share = RoadPhysics.ShownShare;
        Show((
            Vector3.Lerp(m_Previous.Position, m_Simulated.Position, share),
            Quaternion.Slerp(m_Previous.Rotation, m_Simulated.Rotation, share)));
    }

    private void Show((Vector3 Position, Quaternion Rotation) place)
    {
        if (TakesParentAlong && Object.Parent is { } parent)
        {
            var heading = Vector3.Transform(Vector3.UnitZ, place.Rotation) with { Y = 0 };
            parent.SetPlace(place.Position with { Y = parent.Position.Y }, Maths.LookRotation(heading, Vector3.UnitY));
        }

        Object.SetPlace(place.Position, place.Rotation);
        m_Shown = (Object.Position, Object.Rotation);
    }

    private void Advance(float seconds)
    {
        var force = Force with { Y = Force.Y - Gravity * Mass };
        var torque = Vector3.Zero;
        m_ShownSteering += Math.Clamp(Steering - m_ShownSteering, -SteeringPace * seconds, SteeringPace * seconds);
        foreach (var wheel in Wheels) PushBy(wheel, seconds, ref force, ref torque);

        Velocity += force / Mass * seconds;
        var localTorque = Vector3.Transform(torque, Quaternion.Conjugate(m_Rotation));
        AngularVelocity += Vector3.Transform(localTorque / m_Inertia, m_Rotation) * seconds;
        AngularVelocity *= 1 - 0.05f * seconds;
        m_Center += Velocity * seconds;
        m_Rotation = Quaternion.Normalize(
            m_Rotation + new Quaternion(AngularVelocity * (seconds / 2), 0) * m_Rotation);
    }

    private void PushBy(SpringWheel wheel, float seconds, ref Vector3 force, ref Vector3 torque)
    {
        var up = Vector3.Transform(Vector3.UnitY, m_Rotation);
        if (up.Y < 0.2f) return;

        // The spring is mounted so that the wheels of a standing car are where the model has them.
        var arm = Vector3.Transform(wheel.Hub + new Vector3(0, Travel - Sag - CenterHeight, 0), m_Rotation);
        var length = (m_Center.Y + arm.Y - Ground) / up.Y - wheel.Radius;
        ShowWheel(wheel, Math.Clamp(length, 0, Travel), seconds);
        var velocity = Velocity + Vector3.Cross(AngularVelocity, arm);
        if (length >= Travel) return;

        var load = Stiffness * (Travel - length) - Damping * Vector3.Dot(velocity, up);
        if (length < 0) load += Stiffness * StopStiffness * -length;
        load = MathF.Max(0, load);
        var push = up * load + Grip(wheel, velocity, load, seconds);
        force += push;
        torque += Vector3.Cross(arm - up * (Math.Max(0, length) + wheel.Radius), push);
    }

    /// <summary>The friction force of the tyre, limited by its load.</summary>
    private Vector3 Grip(SpringWheel wheel, Vector3 velocity, float load, float seconds)
    {
        var angle = wheel.Steers ? Steering : 0;
        var forward = Vector3.Transform(new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)), m_Rotation);
        forward = Vector3.Normalize(forward with { Y = 0 });
        var right = new Vector3(forward.Z, 0, -forward.X);
        var along = Vector3.Dot(velocity, forward);
        var across = Vector3.Dot(velocity, right);
        wheel.SideVelocity = across;

        var stopping = Mass / Wheels.Count / seconds / 2;
        var isLocked = Handbrake && wheel.HasHandbrake;
        wheel.Spin = isLocked ? 0 : along / wheel.Radius;
        var braking = isLocked ? along * stopping : MathF.Sign(along) * MathF.Min(MathF.Abs(along) * stopping, Brake * Friction * load);
        var grip = -right * (across * stopping) - forward * braking;
        var most = Friction * load;
        var strength = grip.Length();
        return strength > most ? grip * (most / strength) : grip;
    }

    private void ShowWheel(SpringWheel wheel, float length, float seconds)
    {
        if (!wheel.Place.Exists()) return;
        wheel.Roll = (wheel.Roll + wheel.Spin * seconds) % MathF.Tau;
        var heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, wheel.Steers ? m_ShownSteering : 0);
        var place = Object.ToWorldPoint(wheel.Hub + new Vector3(0, Travel - Sag - length, 0));
        wheel.Place.Position = place;
        wheel.Place.LocalRotation = heading * Quaternion.CreateFromAxisAngle(Vector3.UnitX, wheel.Roll);
        if (wheel.Brake.Exists()) (wheel.Brake.Position, wheel.Brake.LocalRotation) = (place, heading);
    }
}
