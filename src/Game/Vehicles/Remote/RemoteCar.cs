using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>
/// The opponent's car. It isn't simulated: its position, lights, horn and nitro follow the states that arrive ten times a second.
/// It runs after the race has counted the physics step.
/// </summary>
[Order(40)]
public sealed partial class RemoteCar : Component
{
    public SceneObject? Body;
    public SceneObject? WheelFrontLeft;
    public SceneObject? WheelFrontRight;
    public SceneObject? WheelRearLeft;
    public SceneObject? WheelRearRight;

    private readonly OpponentMotion m_Motion = new();
    private VehicleSync? mSync;
    private float m_OldFraction;
    private Quaternion m_OldRotation = Quaternion.Identity;

    /// <summary>How much longer the car's front is than that of the player's car.</summary>
    [NotTemplateData]
    public float OpponentOffset { get; set; }

    /// <summary>In m/s.</summary>
    public float Speed => mSync?.ReceivedSpeed.Z ?? 0;

    public float SpeedKmh => Speed * 3.6f;

    protected override void OnCreated()
    {
        PrepareLooks();
        Object.SetLayerBelow(Layers.NetworkCar);
    }

    protected override void OnStarted()
    {
        mSync = Get<VehicleSync>();
        if (Body.Exists()) m_OldRotation = Body.LocalRotation;
        m_Nitro = new NitroFlames(Object);
    }

    protected override void OnPhysicsStep()
    {
        if (mSync is not { HasReceived: true } state || IRace.Current is not { } race) return;
        m_Motion.Step(state, race.RaceFrameCount, race.RaceState, OpponentOffset);
        Lean(state);
        FollowStates(state);
        if (race.RaceState == EnRaceState.Running) RotateWheels();
    }

    protected override void OnFrame()
    {
        if (m_Motion.Show() is { } place) Object.LocalPosition = place;
    }

    /// <summary>Switches the nitro off after the finish.</summary>
    protected override void OnDisabled() => m_Nitro?.Show(burns: false, isSuper: false);

    /// <summary>
    /// Traffic may be in other places than in the opponent's game. If the car hits some here, it waits there until its next state
    /// arrives.
    /// </summary>
    protected override void OnTriggerEnter(BoxCollider other)
    {
        if (other.Layer != Layers.CarAI || mSync is not { HasReceived: true } state || IRace.Current is not { } race) return;
        // Sideways the shown car is late, so it may touch what the opponent has steered around.
        var place = OpponentMotion.Target(state, race.RaceFrameCount);
        if (MathF.Abs(other.Object.Position.X - place.X) < OnlineServicePF.RemoteHitAIX) state.StopAt(place, race.RaceFrameCount);
    }

    /// <summary>Rolls towards the last state's angle, within the time of three states.</summary>
    private void Lean(VehicleSync state)
    {
        if (!Body.Exists()) return;
        if (m_OldFraction > state.Fraction) m_OldRotation = Body.LocalRotation;
        Body.LocalRotation = Quaternion.Lerp(m_OldRotation, state.ReceivedRotation, MathF.Min(1, state.Fraction));
        m_OldFraction = state.Fraction;
    }

    private void RotateWheels()
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Speed * Maths.ToRadians);
        foreach (var wheel in (ReadOnlySpan<SceneObject?>)[WheelFrontLeft, WheelFrontRight, WheelRearLeft, WheelRearRight])
            if (wheel.Exists()) wheel.LocalRotation = Quaternion.Normalize(wheel.LocalRotation * turn);
    }
}
