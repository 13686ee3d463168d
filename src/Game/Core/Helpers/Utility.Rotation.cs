using Duneshift.Engine;
using Duneshift.Engine.Physics;

namespace Duneshift.Game.Core.Helpers;

public static partial class Utility
{
    /// <summary>Turns a car towards a rotation with a PD controller: p pulls it there, d damps the turn.</summary>
    public static void ControlRotation(SpringCar controlled, Quaternion targetRotation, float p, float d)
    {
        var error = Quaternion.Normalize(targetRotation * Quaternion.Conjugate(controlled.Object.Rotation));
        // A quaternion and its negative are the same rotation; take the shorter way.
        if (error.W < 0) error = -error;
        var axis = new Vector3(error.X, error.Y, error.Z);
        var degrees = 2 * MathF.Acos(Math.Clamp(error.W, -1, 1)) * Maths.ToDegrees;
        var pull = degrees > 0.01f ? Vector3.Normalize(axis) * degrees * p : Vector3.Zero;
        controlled.AngularVelocity += pull - controlled.AngularVelocity * d;
    }
}
