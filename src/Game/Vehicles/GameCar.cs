using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>A drivable car: whoever drives it gives commands every frame, and the car turns them into driving.</summary>
[Order(-10)]
public sealed partial class GameCar : Component
{
    /// <summary>Degrees of the steering wheel for each fifth of full steering.</summary>
    public float SteeringAngleFactor = 10;
    public SceneObject? SteeringWheel;

    /// <summary>Where the driver's eyes are.</summary>
    public SceneObject? InterriorCamera;

    /// <summary>Only there to present the model on its own; removed in the game.</summary>
    public SceneObject? FrontShowCam;
    public SceneObject? HandsParent;
    public SceneObject? HandsLeftTarget;
    public SceneObject? HandsRightTarget;
    public SceneObject? HandsLeftElbowTarget;
    public SceneObject? HandsRightElbowTarget;
    public List<SceneObject> RegistrationPlates = [];
    public SceneObject? ShadowParent;
    public float ShadowAspectRatio = 2.15f;
    public float ShadowOSize = 1.35f;
    public SceneObject? ShadowParentInGameNiceCar;
    public int NiceCarShadowResourceIndex = -1;
    public int EngineSoundResourceIndex = -1;
    public BoxCollider? Collider;

    /// <summary>How far the outside body reaches from the car's origin.</summary>
    public float FrontOffset;
    public float LeftOffset;
    public float RightOffset;

    private VehicleControl? mVehicleControl;
    private Body? mRigidbody;

    public event Action<Contact>? CollisionEntered;

    public event Action<Contact>? CollisionStayed;

    public event Action<BoxCollider>? TriggerEntered;

    public event Action<BoxCollider>? TriggerExit;


    /// <summary>The drivetrain; a model without one only stands there.</summary>
    public VehicleControl? VehicleControl => mVehicleControl.OrNone();

    public float ThrottleInput => mVehicleControl?.ThrottleInput ?? 0;

    public float BrakeInput => mVehicleControl?.BrakeInput ?? 0;

    public float NitroInput => mVehicleControl?.NitroInput ?? 0;

    public float NitroValue => mVehicleControl?.NitroValue ?? 0;

    public float NitroCapacity => mVehicleControl?.NitroCapacity ?? 0;

    public bool IsNitroFull => MathF.Abs(NitroCapacity - NitroValue) < 0.1f;

    public int Gear => mVehicleControl?.Gear ?? 1;

    public float ForwardSpeedMs => mVehicleControl?.SpeedMs ?? 0;

    public float ForwardSpeedKmh => mVehicleControl?.ForwardSpeedKmh ?? 0;

    public int EngineRPM => (int)(mVehicleControl?.EngineSmoothRPM ?? 0);

    [NotTemplateData]
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    protected override void OnCreated()
    {
        mVehicleControl = Get<VehicleControl>();
        mRigidbody = Get<Body>();
        PrepareLooks();
    }

    protected override void OnContactEnter(in Contact contact) => CollisionEntered?.Invoke(contact);

    protected override void OnContactStay(in Contact contact) => CollisionStayed?.Invoke(contact);

    protected override void OnTriggerEnter(BoxCollider other) => TriggerEntered?.Invoke(other);

    protected override void OnTriggerExit(BoxCollider other) => TriggerExit?.Invoke(other);
}
