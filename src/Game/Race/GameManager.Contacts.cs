using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;
using Duneshift.Game.Maps.Props;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Race.Sounds;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>What the player's car hits, and how hard.</summary>
public sealed partial class GameManager
{
    /// <summary>Crashes that took the player off the road in this race.</summary>
    public int CrashCount { get; private set; }

    /// <summary>Where the last crash hit the player's car: -1 at its left corner, 1 at its right one.</summary>
    public float BlowSide { get; private set; }

    public void OnUserCollisionEntered(Contact collision)
    {
        switch (collision.Other.Layer)
        {
            case LayerCarAI:
                OnCrashedToAI(collision);
                m_Combo.NoteContact();
                break;
            case LayerSideBarrier:
                Sounds.PlayBarrier(MathF.Abs(collision.Impulse.X));
                VibrationManager.Instance?.VibrateBarrier();
                UserCar?.MakeCamShake(-collision.Impulse, isBarrier: true);
                break;
            case LayerObstacle:
                OnCrashedToObstacle(collision);
                break;
        }
    }

    public void OnUserCollisionStayed(Contact collision)
    {
        if (collision.Other.Layer == LayerCarAI && RaceState != EnRaceState.Finished)
            UserCar?.VehicleControl?.ApplyOtherResistance(Config.Instance.GetCarResistance().TrafficCarStay);
        else if (collision.Other.Layer == LayerSideBarrier)
            VibrationManager.Instance?.VibrateBarrier();
    }

    public void OnUserTriggerEntered(BoxCollider collider)
    {
        if (collider.Layer != LayerPickupItem || collider.Object.GetAbove<TimePickup>() is not { Data: { } data } pickup) return;
        Course.Remove(pickup.Object);
        m_Challenge.AddTime(data.Time);
        VibrationManager.Instance?.VibrateCheckTime();
        TimePickupCollected?.Invoke(pickup.Index);
    }

    /// <summary>Called when the player's car leaves the zone around a traffic car, which counts as overtaking it.</summary>
    public void OnUserTriggerExit(BoxCollider collider)
    {
        // In a crash, the car may still be thrown past others.
        if (collider.Layer != LayerNear || !IsRunning || m_Respawn.InProgress) return;
        if (UserCar == null) return;
        // Slow cars are passed themselves, too.
        if (UserCar.ForwardSpeedKmh < Combo.LeastSpeed && collider.Object.Position.Z < UserCar.Position.Z) PassedSlowly?.Invoke();
        if (!m_Combo.TryOvertake(UserCar)) return;
        UserCar.StepUpNitro();

        var isLeft = collider.Object.Position.X <= UserCar.Position.X;
        m_Challenge.AddTime(CurrentChallengeModeLevel.TimeBonusPerOvertake);
        OverTook?.Invoke(isLeft);
        VibrationManager.Instance?.VibrateOvertook();
    }

    public void OnCrashedToAI(Contact collision)
    {
        if (PrintCollision) Log.Info($"collision:{collision.Impulse}");
        if (collision.Other.Object.GetAbove<CarAI>() is not { } traffic || UserCar == null) return;

        var impulse = Vector3.Abs(collision.Impulse);
        var isHorizontal = impulse.X > impulse.Z;
        var isFatal = IsFatal(impulse);
        if (m_Duel == null) traffic.Hit(isHorizontal);
        else if (isFatal) Duel.TellOfCrash(traffic);
        if (isFatal) NoteBlow(UserCar, collision);
        Crash(isFatal, MathF.Max(impulse.X, impulse.Z));
        if (isFatal) m_Respawn.Remove(traffic.Object);

        UserCar.MakeCamShake(-collision.Impulse, isBarrier: false);
        if (isHorizontal)
        {
            var resistance = Config.Instance.GetCarResistance();
            UserCar.VehicleControl?.ApplyOtherResistance2(resistance.TrafficCarEnter, resistance.TrafficCarEnterFrameCount);
        }
        else
        {
            UserCar.ForceSpeedToReal();
        }
    }

    private void NoteBlow(GameCar car, in Contact contact)
    {
        if (!m_Respawn.InProgress) BlowSide = Math.Clamp((contact.Point.X - car.Position.X) / MathF.Max(car.RightOffset, 0.5f), -1, 1);
    }

    private bool IsFatal(Vector3 impulse)
    {
        var config = Config.Instance;
        return m_Duel != null
            ? impulse.Z > config.GetCrashImpulseZMulti() || impulse.X > config.GetCrashImpulseXMulti()
            : impulse.Z > config.GetCrashImpulseZ() || impulse.X > config.GetCrashImpulseX();
    }

    public void OnCrashedToObstacle(Contact collision)
    {
        Course.Remove(collision.Other.Object);
        if (UserCar is { } car) NoteBlow(car, collision);
        Crash(fatal: true);
    }

    /// <param name="impulse">The force of the hit, in newton seconds.</param>
    public void Crash(bool fatal, float impulse = RaceSounds.HardImpulse)
    {
        if (IsOver) return;
        // Further hits of the same crash would cut its heavy jolts short.
        if (!m_Respawn.InProgress) VibrationManager.Instance?.VibrateCrash(fatal);
        if (!fatal || m_Respawn.InProgress)
        {
            Sounds.PlayHit(impulse);
            return;
        }

        if (IsChallenge && CurrentChallengeModeLevel.LimitedCrashes && CrashCount >= CrashCountMax)
        {
            m_Challenge.StopTimer();
            Timers.After(1, FinishGame, this);
        }

        CrashRespawn();
    }

    /// <summary>Counts a crash and takes the car off the road for a moment, or ends the run.</summary>
    public void CrashRespawn()
    {
        if (m_Respawn.InProgress || IsOver || UserCar == null) return;
        Sounds.PlayCrash();
        m_OpposingLane.Finish(instantScore: true);
        CrashCount++;
        UserCar.TakeBlow(BlowSide);
        PlayerCrashed?.Invoke();
        if (IsEndless) m_Respawn.StopRun(UserCar);
        else m_Respawn.Begin(UserCar, isLost: () => IsChallenge && m_Challenge.IsLost);
    }
}
