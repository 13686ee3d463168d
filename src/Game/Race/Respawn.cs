using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>After a heavy crash the view coasts on, and the car comes back where it stops, or the run is over.</summary>
public sealed class Respawn(IRoutineOwner race, RaceCameras cameras)
{
    private const float SpeedAfterCrashKmh = 2;
    private const float GlideBrakeMs = 30;

    private Routine? m_NoDeathRespawn;
    private Routine? m_EndlessStop;

    /// <summary>A crash has ended the run unless the player buys another chance; the camera still glides.</summary>
    public event Action? RunStopping;

    /// <summary>The camera has come to rest after such a crash.</summary>
    public event Action? RunStopped;

    /// <summary>A crash is being shown: whatever hits the car meanwhile belongs to it.</summary>
    public bool InProgress => m_NoDeathRespawn is { Done: false } || m_EndlessStop is { Done: false };

    /// <summary>The player has earned another chance after a crash that had ended the run.</summary>
    public bool IsContinued { get; set; }

    /// <summary>Takes the car off the road for a moment.</summary>
    public void Begin(GameCar car) => m_NoDeathRespawn = Routines.Start(race, RespawnWithoutDeath(car));

    /// <summary>Ends the run unless the player buys another chance.</summary>
    public void StopRun(GameCar car) => m_EndlessStop = Routines.Start(race, StopUntilContinued(car));

    /// <summary>Puts the car back into the player's hands at once, as a finish needs it.</summary>
    public void Cancel(GameCar car)
    {
        m_NoDeathRespawn?.Stop();
        cameras.ShowCrash(false);
        car.CancelCrashRespawn();
    }

    private IEnumerator<Wait?> RespawnWithoutDeath(GameCar car)
    {
        car.ForceSpeedTo(SpeedAfterCrashKmh);
        foreach (var wait in Glide(car)) yield return wait;
        ReturnToRoad(car);
    }

    private IEnumerator<Wait?> StopUntilContinued(GameCar car)
    {
        RunStopping?.Invoke();
        car.ForceSpeedTo(SpeedAfterCrashKmh);
        foreach (var wait in Glide(car)) yield return wait;
        RunStopped?.Invoke();
        while (!IsContinued) yield return null;
        IsContinued = false;
        ReturnToRoad(car);
    }

    private IEnumerable<Wait?> Glide(GameCar car)
    {
        if (cameras is not { Crash: { } eyes, Main: { } main }) yield break;
        var speed = car.ForwardSpeedMs;
        eyes.SetPlace(main.Object.Position, main.Object.Rotation);
        if (eyes.Get<Camera>() is { } view) view.FieldOfView = main.FieldOfView;
        cameras.ShowCrash(true);
        while (speed > 1)
        {
            yield return Wait.Step;
            eyes.Position += new Vector3(0, 0, speed * Clock.StepLength);
            speed -= GlideBrakeMs * Clock.StepLength;
        }
    }

    private void ReturnToRoad(GameCar car)
    {
        cameras.ShowCrash(false);
        if (cameras.Crash != null) car.CrashRespawn(0, cameras.Crash.Position.Z);
    }
}
