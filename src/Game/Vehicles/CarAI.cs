using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>
/// A car of the traffic. It has no frames of its own: the race drives all cars of its pool, so that they stand still
/// with it.
/// </summary>
public sealed partial class CarAI : Component
{
    /// <summary>Key of the traffic catalogue.</summary>
    public int TypeId;

    /// <summary>From a very small car (0) to a bus (5); a player who lacks this type sees another of its size.</summary>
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

    /// <summary>Nearer than this to the player's car, the wheels turn.</summary>
    public float DistanceToShowDetails = 60;

    public SceneObject? SimpleShadow;
    public SceneObject? NormalShadow;

    private Body? m_Rigidbody;
    private float mSpeed;

    [NotTemplateData]
    public int CurrentLaneIndex { get; set; }

    /// <summary>1 along the road, -1 against it.</summary>
    [NotTemplateData]
    public int LaneDirection { get; set; } = 1;

    /// <summary>The strip of road that the car cannot be pushed out of.</summary>
    [NotTemplateData]
    public float JailLeft { get; set; } = -100;

    [NotTemplateData]
    public float JailRight { get; set; } = 100;

    /// <summary>Traffic waits until the player has set off.</summary>
    [NotTemplateData]
    public bool CanTravel { get; set; } = true;

    /// <summary>The car's number in the pool; in a 1v1 race both players know it by this.</summary>
    [NotTemplateData]
    public int InstanceId { get; set; }

    public float SpeedKmh => mSpeed * 3.6f;

    [NotTemplateData]
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    /// <summary>The physics step, called by the race for each car that is on the road.</summary>
    public void HandleFixedUpdate()
    {
        if (m_Rigidbody != null) m_Rigidbody.Velocity = CanTravel ? new Vector3(0, 0, mSpeed * LaneDirection) : Vector3.Zero;
    }

    /// <summary>The frame, called by the race for each car that is on the road.</summary>
    public void HandleUpdate() { }

    /// <summary>Puts the car on the road, anew.</summary>
    public void ResetActivateCar(int laneIndex, float z)
    {
        CurrentLaneIndex = laneIndex;
        Position = new Vector3(Position.X, 0.1f, z);
        Object.Active = true;
    }

    /// <summary>The car reacts to a hit: it wobbles, sounds its horn and shows its hazard lights.</summary>
    public void Hit(bool horizontal) { }

    /// <summary>Starts a lane change if there is room; drivers in a hurry ask without regard to the last one.</summary>
    public bool SelectTargetLaneIfSuitable(bool ignoreTimings) => false;

    /// <summary>Prepares the car's look for the race.</summary>
    public void SetupMaterial() { }

    protected override void OnCreated()
    {
        m_Rigidbody = Get<Body>();
        mSpeed = AvarageSpeedMs;
    }
}
