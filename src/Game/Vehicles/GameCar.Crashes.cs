using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Vehicles;

/// <summary>Contacts, and the way back onto the road after a crash.</summary>
public sealed partial class GameCar
{
    private const float BlinkSeconds = 2;

    /// <summary>The cockpit fills half the picture: flashing it more than three times a second can cause seizures.</summary>
    private const float SecondsBetweenBlinks = 0.25f;

    /// <summary>In newton seconds. A car that slides along a rail touches each of its pieces anew, but doesn't hit them.</summary>
    private const float LeastHitOnRail = 100;

    /// <summary>The layers of the player's car that the driver sees; layer 20 has parts that only the driver sees.</summary>
    public static uint OwnLayers { get; } = CollisionLayers.Mask(Layers.UserCar, Layers.DriverArms, 20);

    private static readonly uint m_OthersOnRoad = CollisionLayers.Mask(Layers.CarAI, Layers.Obstacle);

    private Routine? m_CollisionFlagRoutine;
    private Routine? m_BlinkRoutine;

    public event Action<Contact>? CollisionEntered;

    public event Action<Contact>? CollisionStayed;

    public event Action<BoxCollider>? TriggerEntered;

    public event Action<BoxCollider>? TriggerExit;

    /// <summary>The side of a contact, -1 or 1, for a moment after it; else 0.</summary>
    public float CollisionJustOccured { get; private set; }

    /// <summary>Whether the car has just returned after a crash and can't be hit for a moment.</summary>
    public bool Blinking { get; private set; }

    /// <summary>True until the car has been moved back to the road.</summary>
    public bool IsReturning { get; private set; }

    /// <summary>Sets the car's speed without moving it.</summary>
    public void ForceSpeedTo(float speedKmh) => VehicleControl?.ForceSpeedTo(Position.X, Position.Z, speedKmh);

    public void ForceSpeedToReal() => VehicleControl?.ForceSpeedToReal();

    /// <summary>Puts the car back on the road. It blinks until it touches nothing, for at least two seconds.</summary>
    public void CrashRespawn(float x, float z)
    {
        if (Blinking || VehicleControl is not { } drivetrain) return;
        Blinking = IsReturning = true;
        m_BlinkRoutine = StartRoutine(Blink(drivetrain, x, z));
    }

    public void CancelCrashRespawn()
    {
        if (!Blinking) return;
        m_BlinkRoutine?.Stop();
        EndBlink();
    }

    /// <summary>Shows or hides the car in the driver's view.</summary>
    public void SetInterriorCamRendersUser(bool visible)
    {
        if (IRace.Current?.MainCamera is not { } eyes) return;
        eyes.Layers = ~CollisionLayers.Mask(5, 31);
        if (!visible) eyes.Layers &= ~OwnLayers;
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (contact.Other.Layer == Layers.SideBarrier && MathF.Abs(contact.Impulse.X) < LeastHitOnRail) return;
        CollisionEntered?.Invoke(contact);
        if (m_CollisionFlagRoutine is not { Done: false })
            m_CollisionFlagRoutine = StartRoutine(FlagCollision(contact.Point.X < Position.X ? -1 : 1));
    }

    protected override void OnContactStay(in Contact contact) => CollisionStayed?.Invoke(contact);

    protected override void OnTriggerEnter(BoxCollider other) => TriggerEntered?.Invoke(other);

    protected override void OnTriggerExit(BoxCollider other) => TriggerExit?.Invoke(other);

    private IEnumerator<Wait?> FlagCollision(float side)
    {
        CollisionJustOccured = side;
        yield return Wait.RealSeconds(0.2f);
        CollisionJustOccured = 0;
    }

    private IEnumerator<Wait?> Blink(VehicleControl drivetrain, float x, float z)
    {
        if (Collider.Exists()) Collider.Enabled = false;
        // Reset the steering, which is still that of the crash.
        (mSteer, drivetrain.Gear) = (0, 1);
        // After a slow crash the car is still being stopped, and would stay where it is.
        while (drivetrain.ForcingToLowSpeed) yield return null;
        drivetrain.ForceSpeedTo(x, z, 30);
        while (drivetrain.ForcingToLowSpeed) yield return null;
        // The driver would see a lorry from the inside.
        while (FindAround()?.Object.GetAbove<CarAI>() is { } other) other.Object.Active = false;
        IsReturning = false;

        var start = Clock.Now;
        while ((Clock.Now < start + BlinkSeconds || FindAround() != null) && IRace.Current is not { IsOver: true })
        {
            SetInterriorCamRendersUser((int)((Clock.Now - start) / SecondsBetweenBlinks) % 2 == 1);
            yield return null;
        }

        EndBlink();
    }

    /// <summary>A traffic car or an obstacle in whose place this car stands.</summary>
    private BoxCollider? FindAround()
    {
        if (!Collider.Exists()) return null;
        var room = Collider.Size / 2 + new Vector3(0.1f, 0, 1);
        return RoadPhysics.FirstOverlap(Object.ToWorldPoint(Collider.Center), room, m_OthersOnRoad);
    }

    private void EndBlink()
    {
        SetInterriorCamRendersUser(true);
        if (Collider.Exists()) Collider.Enabled = true;
        Blinking = IsReturning = false;
    }
}
