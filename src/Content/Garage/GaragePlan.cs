using Duneshift.Engine;

namespace Duneshift.Content.Garage;

/// <summary>
/// The positions of things: x to the right, z from the windows to the wall with the number. They leave room for the camera around
/// each car.
/// </summary>
internal static class GaragePlan
{
    public const float HalfWidth = 12;
    public const float HalfDepth = 8.2f;
    public const float Height = 5.6f;

    /// <summary>Height of the frames of light above the cars.</summary>
    public const float LampHeight = 4.72f;

    /// <summary>Degrees by which all cars are turned.</summary>
    public const float CarTurn = 156;

    public static Vector3[] Slots { get; } = [new(0, 0, 3.4f), new(6.6f, 0, 3.4f), new(-6.6f, 0, 3.4f), new(3.3f, 0, -2.9f), new(-3.3f, 0, -2.9f)];

    public static Vector3 Driver { get; } = new(-3.35f, 0, 6.75f);

    public static Quaternion CarRotation { get; } = Maths.Euler(0, CarTurn, 0);

    /// <summary>A point at a distance from the back wall.</summary>
    public static Vector3 AtWall(float x, float y, float away) => new(x, y, HalfDepth - away);
}
