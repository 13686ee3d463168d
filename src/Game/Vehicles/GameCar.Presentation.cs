using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>Switches between the garage, the outside views of a race, and the driver's eyes.</summary>
public sealed partial class GameCar
{
    /// <summary>Height from which a car drops onto its wheels.</summary>
    private const float JumpInHeight = 0.25f;

    private Routine? m_JumpIn;

    private SpringCar? OutsidePhysics => InGarageCar.OrNone()?.Get<SpringCar>();

    public void EnterGarageMode()
    {
        if (InGameCar.Exists()) InGameCar.Active = false;
        if (InGarageCar.Exists()) InGarageCar.Active = true;
        if (ShadowParentInGameNiceCar.Exists()) ShadowParentInGameNiceCar.Active = true;
        if (VehicleControl is { } drivetrain) drivetrain.GarageMode = true;
        HoldStill();
    }

    /// <summary>Shows the car from outside, before the start and after the finish.</summary>
    public void EnableOutsideComponents()
    {
        if (InGarageCar.Exists())
        {
            SetGaragePhysicsActive(false);
            InGarageCar.Active = true;
            InGarageCar.LocalPosition = Vector3.Zero;
        }

        HoldStill();
        SetView(isInside: false);
    }

    /// <summary>Moves the car straight on at this speed, without its engine. The gauges follow.</summary>
    public void Coast(float speedMs)
    {
        Roll(speedMs);
        VehicleControl?.Coast(speedMs);
    }

    private void Roll(float speedMs)
    {
        if (mRigidbody.Exists()) (mRigidbody.IsKinematic, mRigidbody.Velocity) = (true, new Vector3(0, 0, speedMs));
    }

    private void HoldStill() => Roll(0);

    /// <summary>Shows the cockpit.</summary>
    public void EnableFirstPersonComponents()
    {
        if (InGarageCar.Exists()) InGarageCar.Active = false;
        SetView(isInside: true);
        SetInterriorCamRendersUser(true);
    }

    /// <summary>Replaces the parked car's outside model with the cockpit, which has more detail from the seat.</summary>
    public void ShowCockpitInGarage(bool isShown)
    {
        if (InGameCar.Exists()) InGameCar.Active = isShown;
        if (InGarageCar.Exists()) InGarageCar.Active = !isShown;
        SetView(isShown);
        SetMirrorCamActive(isShown && PictureQuality.Level > (int)Quality.Lowest);
        // The player's other cars stand behind this one.
        if (MirrorCam.Exists()) MirrorCam.Layers |= CollisionLayers.Mask(Layers.UserCar);
    }

    /// <summary>Switches the springs of the outside model on or off.</summary>
    public void SetGaragePhysicsActive(bool active)
    {
        if (OutsidePhysics is { } physics) physics.IsKinematic = !active;
    }

    /// <summary>Drops the car onto its wheels.</summary>
    public void JumpInGarage()
    {
        m_JumpIn?.Stop();
        m_JumpIn = StartRoutine(JumpIn());
    }

    private IEnumerator<Wait?> JumpIn()
    {
        if (OutsidePhysics is { } physics)
        {
            physics.Object.LocalPosition = new Vector3(0, JumpInHeight, 0);
            physics.Object.LocalRotation = Quaternion.Identity;
            physics.IsKinematic = false;
            physics.Velocity = Vector3.Zero;
            physics.AngularVelocity = Vector3.Zero;
        }

        yield return Wait.Seconds(2);
    }

    private void SetView(bool isInside)
    {
        if (SteeringWheel.Exists()) SteeringWheel.Active = true;
        if (HandsParent.Exists()) HandsParent.Active = isInside;
        if (VehicleControl?.Body.OrNone() is { } body) body.Active = isInside;
        if (ShadowParentInGameNiceCar.Exists()) ShadowParentInGameNiceCar.Active = !isInside;
        if (m_SparksEffects.Exists()) m_SparksEffects.Object.Active = isInside;
        SetLicensePlateVisible(!isInside);
    }
}
