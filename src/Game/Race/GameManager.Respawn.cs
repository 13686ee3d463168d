using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race;

/// <summary>After a heavy crash the view coasts on, and the car comes back where it stops, or the run is over.</summary>
public sealed partial class GameManager
{
    private const float SpeedAfterCrashKmh = 2;
    private const float GlideBrakeMs = 30;

    private Routine? m_NoDeathRespawn;
    private Routine? m_EndlessStop;

    public bool CrashRespawnInProgress { get; private set; }

    /// <summary>The player has earned another chance after a crash that had ended the run.</summary>
    public bool ContinueAfterCrashSingleplayer { get; set; }

    /// <summary>A crash is being shown: whatever hits the car meanwhile belongs to it.</summary>
    private bool IsOffTheRoad => CrashRespawnInProgress || m_EndlessStop is { Done: false };

    /// <summary>Counts a crash and takes the car off the road for a moment.</summary>
    public void CrashRespawn()
    {
        if (IsOffTheRoad || IsOver) return;
        PlaySound(CrashSound);
        m_OpposingLane.Finish(instantScore: true);
        CrashCount++;
        PlayerCrashed?.Invoke();
        if (IsEndless) StopRun();
        else m_NoDeathRespawn = StartRoutine(RespawnWithoutDeath());
    }

    /// <summary>Puts the car back into the player's hands at once, as a finish needs it.</summary>
    public void CancelCrashRespawn()
    {
        m_NoDeathRespawn?.Stop();
        CrashRespawnInProgress = false;
        Cameras.ShowCrash(false);
        UserCar?.CancelCrashRespawn();
    }

    /// <summary>Ends the run unless the player buys another chance.</summary>
    private void StopRun() => m_EndlessStop = StartRoutine(StopUntilContinued());

    private IEnumerator<Wait?> RespawnWithoutDeath()
    {
        CrashRespawnInProgress = true;
        UserCar?.ForceSpeedTo(SpeedAfterCrashKmh);
        foreach (var wait in GlideCrashCam()) yield return wait;
        ReturnToRoad();
        CrashRespawnInProgress = false;
    }

    private IEnumerator<Wait?> StopUntilContinued()
    {
        FatalCrashedSinglePlayerPre?.Invoke();
        UserCar?.ForceSpeedTo(SpeedAfterCrashKmh);
        foreach (var wait in GlideCrashCam()) yield return wait;
        FatalCrashedSinglePlayer?.Invoke();
        while (!ContinueAfterCrashSingleplayer) yield return null;
        ContinueAfterCrashSingleplayer = false;
        ReturnToRoad();
    }

    private IEnumerable<Wait?> GlideCrashCam()
    {
        if (Cameras is not { Crash: { } eyes, Main: { } main } || UserCar == null) yield break;
        var speed = UserCar.ForwardSpeedMs;
        eyes.SetPlace(main.Object.Position, main.Object.Rotation);
        if (eyes.Get<Camera>() is { } view) view.FieldOfView = main.FieldOfView;
        Cameras.ShowCrash(true);
        while (speed > 1)
        {
            yield return Wait.Step;
            eyes.Position += new Vector3(0, 0, speed * Clock.StepLength);
            speed -= GlideBrakeMs * Clock.StepLength;
        }
    }

    private void ReturnToRoad()
    {
        Cameras.ShowCrash(false);
        if (Cameras.Crash != null) UserCar?.CrashRespawn(0, Cameras.Crash.Position.Z);
    }
}
