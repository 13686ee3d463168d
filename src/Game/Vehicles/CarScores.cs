using Duneshift.Engine;

namespace Duneshift.Game.Vehicles;

/// <summary>Puts a car's figures on a scale from 0 to 1, for screens that compare cars.</summary>
public static class CarScores
{
    /// <summary>Ordinary cars differ more than fast ones do.</summary>
    public static float TopSpeed(int kmh) => 1 - MathF.Pow(1 - Maths.InverseLerp(100, 500, kmh), 3);

    public static float Acceleration(float rpmPerSecond) => 1 - MathF.Pow(1 - Maths.InverseLerp(500, 1150, rpmPerSecond), 2);

    public static float Nitro(float capacity) => Maths.InverseLerp(0, 100, capacity);

    public static float Handling(float factor) => Maths.InverseLerp(0.8f, 1.3f, factor);

    public static float Braking(float deceleration) => Maths.InverseLerp(5, 35, deceleration);

    public static float Overall(float topSpeed, float acceleration, float nitro, float handling, float braking) =>
        (2 * topSpeed + 2 * acceleration + 1.5f * nitro + handling + braking) / 7.5f;
}
