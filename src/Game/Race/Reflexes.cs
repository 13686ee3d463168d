/*
 * Makes the driver's hands brace when traffic is close ahead, and starts or stops the gamepad's
 * vibration with the nitro. Both methods hold back repeats by real time, so they can be called in
 * each frame. Each has its own time stamp, so neither delays the other.
 */
using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>The driver's reactions before an impact, and the gamepad's vibration for nitro.</summary>
public sealed class Reflexes
{
    private const float SecondsBetweenReflexes = 2;
    private const float LeastSpeedForReflexes = 80;

    private static readonly uint m_TrafficOnly = CollisionLayers.Mask(GameManager.LayerCarAI);

    private double m_LastHandsCrashAnimationTime = -100;
    private double m_NitroVibrationLastTime;

    /// <summary>The faster the car, the earlier the driver braces for what is ahead.</summary>
    public void Brace(GameCar car)
    {
        if (car.Hands is not { } hands || car.ForwardSpeedKmh < LeastSpeedForReflexes) return;
        if (Clock.Real - m_LastHandsCrashAnimationTime < SecondsBetweenReflexes) return;
        // 3 m at 80 km/h and 16 m at 200; at 140 it is 3 + 13 * 0.5 = 9.5 m.
        var sight = Maths.Lerp(3, 16, (car.ForwardSpeedKmh - LeastSpeedForReflexes) / 120);
        var eyes = car.Position + new Vector3(0, 0.5f, 0);
        if (!RoadPhysics.Ray(eyes, Vector3.UnitZ, sight, m_TrafficOnly, out _)) return;
        hands.AnimateCrash();
        // Only a brace starts the wait; after a ray that hits nothing, the next call may try
        // again.
        m_LastHandsCrashAnimationTime = Clock.Real;
    }

    public void FeelNitro(bool burns)
    {
        if (VibrationManager.Instance is not { } vibration) return;
        if (burns)
        {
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
