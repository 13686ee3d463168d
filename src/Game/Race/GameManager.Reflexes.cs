/*
 * Casts a ray ahead of the car to make the driver's hands brace for traffic, and repeats a
 * vibration while nitro is used. Both methods look at the car's state on each call and space out
 * their effects by Clock.Real, each with its own last time.
 */
using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>What the driver does before an impact, and what the player feels under nitro.</summary>
public sealed partial class GameManager
{
    private const float SecondsBetweenReflexes = 2;
    private const float LeastSpeedForReflexes = 80;

    private static readonly uint m_TrafficOnly = CollisionLayers.Mask(LayerCarAI);

    /// <summary>
    /// Far enough back that the two-second gap cannot hold off the first reflex.
    /// </summary>
    private double m_LastHandsCrashAnimationTime = -100;
    private double m_NitroVibrationLastTime;

    /// <summary>The faster the car, the earlier the driver braces for what is ahead.</summary>
    public void HandleHandsCrashAnimation()
    {
        if (UserCar?.Hands is not { } hands || UserCar.ForwardSpeedKmh < LeastSpeedForReflexes) return;
        if (Clock.Real - m_LastHandsCrashAnimationTime < SecondsBetweenReflexes) return;
        // Sight grows from 3 at 80 km/h to 16 at 200; at 140 it is 9.5.
        var sight = Maths.Lerp(3, 16, (UserCar.ForwardSpeedKmh - LeastSpeedForReflexes) / 120);
        var eyes = UserCar.Position + new Vector3(0, 0.5f, 0);
        if (!RoadPhysics.Ray(eyes, Vector3.UnitZ, sight, m_TrafficOnly, out _)) return;
        hands.AnimateCrash();
        m_LastHandsCrashAnimationTime = Clock.Real;
    }

    public void HandleNitroVibration()
    {
        if (VibrationManager.Instance is not { } vibration) return;
        if (UserCar is { NitroInput: > 0 } && RaceState == EnRaceState.Running && !IsFakePaused)
        {
            // Leaves without stopping, so the vibration is not cut off between two pulses.
            if (Clock.Real - m_NitroVibrationLastTime <= 1) return;
            vibration.VibrateNitro();
            m_NitroVibrationLastTime = Clock.Real;
        }
        else if (!vibration.Stopped)
        {
            vibration.Stop();
        }
    }
}
