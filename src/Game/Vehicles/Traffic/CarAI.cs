using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Traffic;

/// <summary>
/// A traffic car. It isn't updated by itself: the race updates all cars of its pool, so that they stop together with it.
/// </summary>
public sealed partial class CarAI : Component
{
    /// <summary>The height at which the tyres just touch the road.</summary>
    public const float HeightOnRoad = 0.007767067f;

    /// <summary>Metres behind the player at which the race takes a car off the road.</summary>
    public const float LeftBehind = 50;

    /// <summary>The type's number in the traffic catalogue.</summary>
    public int TypeId;

    /// <summary>
    /// From a very small car (0) to a bus (5). If a player's device doesn't have this type, another one of the same size is
    /// shown.
    /// </summary>
    public int Size = 2;

    /// <summary>Cruising speed.</summary>
    public float AvarageSpeedMs = 10;

    /// <summary>Degrees by which a hit makes the body wobble.</summary>
    public float HitVibrationFactor = 1;

    public Material? Material;
    public List<Renderer> Renderers = [];
    public SceneObject? WheelFL;
    public SceneObject? WheelFR;
    public SceneObject? WheelRL;
    public SceneObject? WheelRR;
    public List<SceneObject> Wheels = [];
    public Texture? StopLightTexture;
    public Texture? RightSignalTexture;
    public Texture? LeftSignalTexture;
    public Texture? BothSignalTexture;
    public SceneObject? StopLights;
    public SceneObject? RightSignalLight;
    public SceneObject? LeftSignalLight;

    /// <summary>Its children are the places of the far lights.</summary>
    public SceneObject? FrontLightsParent;

    /// <summary>The distance to the player's car below which the wheels turn.</summary>
    public float DistanceToShowDetails = 60;

    public SceneObject? SimpleShadow;
    public SceneObject? NormalShadow;

    private const float Sight = 80;
    private const float BrakingDistance = 20;

    /// <summary>The distance below which a car adapts to the speed of the one ahead.</summary>
    private const float FollowingDistance = 25;

    private const float Braking = 8;
    private const float Acceleration = 3;

    /// <summary>The speed of a car that lets others pass, well below that of the slowest ones.</summary>
    private const float SpeedWhenFallingBack = 6;

    /// <summary>Physics steps between two checks of the road ahead; the pool's cars take turns.</summary>
    private static readonly int m_RaycastInterval = 5;

    private static readonly uint m_SeenLayers =
        CollisionLayers.Mask(Layers.UserCar, Layers.CarAI, Layers.Obstacle);

    private Body? m_Rigidbody;
    private SceneObject m_BodyTransform = null!;
    private Quaternion mInitialRotation = Quaternion.Identity;
    private float m_NormalShadowX;
    private float mSpeed;
    private bool m_LastForwardRayHit;
    private Hit m_LastForwardRayHitInfo;
    private bool mRayHit;
    private float m_MostSpeed;

    [NotTemplateData]
    public int CurrentLaneIndex { get; set; }

    /// <summary>1 along the road, -1 against it.</summary>
    [NotTemplateData]
    public int LaneDirection { get; set; } = 1;

    /// <summary>The edges of the strip out of which the car can't be pushed.</summary>
    [NotTemplateData]
    public float JailLeft { get; set; } = -100;

    [NotTemplateData]
    public float JailRight { get; set; } = 100;

    /// <summary>Whether the car may drive; traffic waits until the player has started.</summary>
    [NotTemplateData]
    public bool CanTravel { get; set; } = true;

    /// <summary>Whether the car slows down to let those beside it pass.</summary>
    [NotTemplateData]
    public bool FallsBack { get; set; }

    /// <summary>The car's number in the pool, which is the same for both players of a duel.</summary>
    [NotTemplateData]
    public int InstanceId { get; set; }

    public float SpeedKmh => mSpeed * 3.6f;

    [NotTemplateData]
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    /// <summary>Whether the car is near enough to show details such as turning wheels.</summary>
    public bool IsShowingDetails { get; private set; }

    /// <summary>Called by the race in each physics step, for each car on the road.</summary>
    public void HandleFixedUpdate()
    {
        if (IRace.Current is not { } race) return;
        FaceLaneDirection();
        if (race.RaceState == EnRaceState.Finished) return;
        LookAhead(race);
        mSpeed = mRayHit
            ? MathF.Max(0, mSpeed - Braking * Clock.StepLength)
            : Maths.MoveTowards(mSpeed, MathF.Min(m_MostSpeed, FallsBack ? SpeedWhenFallingBack : AvarageSpeedMs), Acceleration * Clock.StepLength);
        if (CanTravel) Travel();
        if (CanTravel && IsShowingDetails) RotateWheels();
        UpdateFarthestLane();
        UpdateChangeLane();
    }

    /// <summary>Called by the race in each frame, for each car on the road.</summary>
    public void HandleUpdate()
    {
        Blink();
        ShowStopLights();
        FadeLamps((IRace.Current?.UserCar?.Position.Z ?? Position.Z) - Position.Z);
        IsShowingDetails = IRace.Current is not { UserCar: { } player, RaceState: EnRaceState.Running, IsFakePaused: false }
            || MathF.Abs(player.Position.Z - Position.Z) < DistanceToShowDetails;
    }

    /// <summary>Puts the car on the road and resets its state.</summary>
    public void ResetActivateCar(int laneIndex, float z)
    {
        if (IRace.Current?.Map is not { } map) return;
        CurrentLaneIndex = laneIndex;
        LaneDirection = map.LaneDirections[laneIndex];
        Position = new Vector3(map.Lanes[laneIndex], HeightOnRoad, z);
        if (m_Rigidbody != null) m_Rigidbody.Velocity = Vector3.Zero;
        mSpeedHorizontal = 0;
        Object.Active = true;
        UpdateFarthestLane();
        SetupShadow();
    }

    /// <summary>Reports to the race how far this lane is occupied.</summary>
    public void UpdateFarthestLane()
    {
        if (IRace.Current?.FarthestLanesAIReached is { } farthest)
            farthest[CurrentLaneIndex] = MathF.Max(farthest[CurrentLaneIndex], Position.Z);
    }

    protected override void OnCreated()
    {
        m_Rigidbody = Get<Body>();
        if (m_Rigidbody != null) (m_Rigidbody.Mass, m_Rigidbody.Drag, m_Rigidbody.IsKinematic) = (1000, 1, false);
        TakeOwnMaterial();
        foreach (var wheel in (ReadOnlySpan<SceneObject?>)[WheelFL, WheelFR, WheelRL, WheelRR])
            if (wheel.Exists()) wheel.Layer = Layers.CarAI;
        m_BodyTransform = Object.GetAllBelow<BoxCollider>()
            .FirstOrDefault(box => box.Layer == Layers.CarAI && !box.IsTrigger)?.Object ?? Object;
        m_BodyRest = m_BodyTransform.LocalRotation;
        mInitialRotation = Object.Rotation;
        m_NormalShadowX = NormalShadow?.LocalPosition.X ?? 0;
        mSpeed = AvarageSpeedMs;
    }

    protected override void OnEnabled()
    {
        m_LastForwardRayHit = false;
        mRayHit = false;
        mTargetLaneIndex = -1;
        CalmDown();
        ResetLights();
    }

    protected override void OnStarted()
    {
        CreateLights();
        mChangeDecisionTime = Chance.Range(4f, 20f);
        if (IRace.Current is { Map: { } map } race)
        {
            LaneDirection = map.LaneDirections[CurrentLaneIndex];
            // It may be seen long before it drives.
            FaceLaneDirection();
            ReachNextLanes(race.LaneWidth);
        }

        SetupShadow();
    }

    private void FaceLaneDirection()
    {
        var heading = LaneDirection < 0 ? mInitialRotation * Maths.Euler(0, 180, 0) : mInitialRotation;
        if (Object.Rotation != heading) Object.Rotation = heading;
        if (!NormalShadow.Exists()) return;
        // The shadow falls to the same side of the road whichever way the car drives.
        var x = m_NormalShadowX * LaneDirection;
        if (NormalShadow.LocalPosition.X != x) NormalShadow.LocalPosition = NormalShadow.LocalPosition with { X = x };
    }

    private void LookAhead(IRace race)
    {
        if (race.RaceFrameCount % m_RaycastInterval == InstanceId % m_RaycastInterval)
            m_LastForwardRayHit = RoadPhysics.Ray(
                Position + Vector3.UnitY, new Vector3(0, 0, LaneDirection), Sight, m_SeenLayers, out m_LastForwardRayHitInfo);

        (mRayHit, m_MostSpeed) = (false, float.MaxValue);
        if (!m_LastForwardRayHit || !m_LastForwardRayHitInfo.Collider.Exists()) return;
        var ahead = m_LastForwardRayHitInfo.Collider;
        Follow(MathF.Abs(ahead.Object.Position.Z - Position.Z), (ahead.Body?.Velocity.Z ?? 0) * LaneDirection);
        if (ahead.Layer == Layers.UserCar) FlashFarLights();
        else if (ahead.Layer == Layers.Obstacle) SelectTargetLaneIfSuitable(true);
    }

    /// <summary>
    /// Brakes only until the gap gets larger. Braking until it is wide again would make a whole queue speed up and brake in turn.
    /// </summary>
    private void Follow(float gap, float speedAhead)
    {
        if (gap > FollowingDistance) return;
        var isTooClose = gap <= BrakingDistance;
        m_MostSpeed = MathF.Max(0, isTooClose ? speedAhead - 0.5f : speedAhead);
        mRayHit = isTooClose && (mSpeed > speedAhead || m_MostSpeed == 0);
    }

    private void Travel()
    {
        if (m_Rigidbody == null) return;
        var goal = new Vector3(mSpeedHorizontal, 0, mSpeed * LaneDirection);
        var velocity = Vector3.Lerp(m_Rigidbody.Velocity, goal, 0.5f);
        var x = Position.X;
        if (x < JailLeft) velocity.X += 100 * (JailLeft - x);
        else if (x > JailRight) velocity.X -= 100 * (x - JailRight);
        m_Rigidbody.Velocity = velocity;
    }

    private void RotateWheels()
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, mSpeed * Maths.ToRadians);
        foreach (var wheel in Wheels)
            if (wheel.Exists()) wheel.LocalRotation = Quaternion.Normalize(wheel.LocalRotation * turn);
    }
}
