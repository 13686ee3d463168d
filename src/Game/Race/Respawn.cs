using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>
/// After a heavy crash the driver sees what was hit for a moment; then the view coasts on, and the car comes back where it
/// stops, or the run is over.
/// </summary>
public sealed class Respawn(IRoutineOwner race, RaceCameras cameras)
{
    private const float SecondsOfImpact = 0.3f;
    private const float SpeedAfterCrashKmh = 2;
    private const float GlideBrakeMs = 30;

    private static readonly uint m_Traffic = CollisionLayers.Mask(GameManager.LayerCarAI);

    private readonly List<SceneObject> m_Struck = [];
    private Routine? m_Routine;
    private bool m_IsImpact;

    /// <summary>Raised when a crash has ended the run unless the player continues; the camera is still moving.</summary>
    public event Action? RunStopping;

    /// <summary>Raised when the camera has stopped after such a crash.</summary>
    public event Action? RunStopped;

    /// <summary>Raised when the car is back on the road.</summary>
    public event Action? Returned;

    /// <summary>Whether a crash is being shown. Further hits belong to the same crash.</summary>
    public bool InProgress => m_Routine is { Done: false };

    /// <summary>Whether a crash has ended the run, unless the player continues it.</summary>
    public bool IsRunOver { get; private set; }

    /// <summary>Set to continue the run after a crash that had ended it.</summary>
    public bool IsContinued { get; set; }

    /// <summary>Takes the car off the road for a moment.</summary>
    /// <param name="isLost">Whether there is nothing left to return to, asked when the view has stopped.</param>
    public void Begin(GameCar car, Func<bool> isLost) => m_Routine = Routines.Start(race, RespawnWithoutDeath(car, isLost));

    /// <summary>Ends the run unless the player buys another chance.</summary>
    /// <param name="hasStruck">False holds the car at once: there is nothing that the driver would have to see.</param>
    public void StopRun(GameCar car, bool hasStruck = true) => m_Routine = Routines.Start(race, StopUntilContinued(car, hasStruck));

    /// <summary>Removes what was hit from the road, as soon as the driver can't see it any more.</summary>
    public void Remove(SceneObject struck)
    {
        if (m_IsImpact) m_Struck.Add(struck);
        else struck.Active = false;
    }

    /// <summary>Ends the crash at once, so that the car can be used for the finish.</summary>
    public void Cancel(GameCar car)
    {
        m_Routine?.Stop();
        IsRunOver = false;
        EndImpact(car);
        car.StopCar = false;
        cameras.ShowCrash(false);
        car.CancelCrashRespawn();
    }

    private IEnumerator<Wait?> RespawnWithoutDeath(GameCar car, Func<bool> isLost)
    {
        foreach (var wait in Glide(car)) yield return wait;
        if (isLost()) yield break;
        foreach (var wait in ReturnToRoad(car)) yield return wait;
    }

    private IEnumerator<Wait?> StopUntilContinued(GameCar car, bool hasStruck)
    {
        IsRunOver = true;
        if (hasStruck) RunStopping?.Invoke();
        foreach (var wait in Glide(car, hasStruck)) yield return wait;
        // Who pauses in this very moment is asked after the pause whether to drive on.
        while (Clock.Scale == 0) yield return null;
        RunStopped?.Invoke();
        while (!IsContinued) yield return null;
        IsContinued = IsRunOver = false;
        foreach (var wait in ReturnToRoad(car)) yield return wait;
    }

    private IEnumerable<Wait?> Glide(GameCar car, bool hasStruck = true)
    {
        // If time runs out during a crash, the view stands still already.
        if (cameras is not { Crash: { Active: false } eyes, Main: { } main }) yield break;
        var speed = car.ForwardSpeedMs;
        car.StopCar = true;
        if (hasStruck)
        {
            m_IsImpact = true;
            speed -= GlideBrakeMs * SecondsOfImpact;
            yield return Wait.Seconds(SecondsOfImpact);
        }

        EndImpact(car);
        car.ForceSpeedTo(SpeedAfterCrashKmh);
        eyes.SetPlace(main.Object.Position, main.Object.Rotation);
        if (eyes.Get<Camera>() is { } view) (view.FieldOfView, view.Far) = (main.FieldOfView, main.Far);
        cameras.ShowCrash(true);
        yield return null;
        var brake = MathF.Max(GlideBrakeMs, speed * speed / 2 / FreeRoad(eyes.Position));
        while (speed > 1)
        {
            eyes.Position += new Vector3(0, 0, speed * Clock.Delta);
            speed -= brake * Clock.Delta;
            yield return null;
        }
    }

    /// <summary>How far the camera can glide, in metres, before it would go through a car.</summary>
    private static float FreeRoad(Vector3 eyes)
    {
        const float sight = 150;
        const float distance = 3;
        return RoadPhysics.BoxCast(eyes with { Y = 1 }, new Vector3(0.5f), Vector3.UnitZ, sight, m_Traffic, out var ahead)
            ? MathF.Max(distance, ahead.Distance - distance)
            : sight;
    }

    private void EndImpact(GameCar car)
    {
        m_IsImpact = false;
        car.RaiseHead();
        foreach (var struck in m_Struck) struck.Active = false;
        m_Struck.Clear();
    }

    private IEnumerable<Wait?> ReturnToRoad(GameCar car)
    {
        car.StopCar = false;
        // Time may have run out while the car still blinked after a crash.
        car.CancelCrashRespawn();
        if (cameras.Crash != null) car.CrashRespawn(IRace.Current?.Map?.PlaceOfReturn ?? 0, cameras.Crash.Position.Z);
        // The driver's view would flash up where the car still stands.
        while (car.IsReturning) yield return null;
        cameras.ShowCrash(false);
        Returned?.Invoke();
    }
}
