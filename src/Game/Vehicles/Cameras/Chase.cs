using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Cameras;

internal static class Chase
{
    /// <summary>
    /// The next position of a chasing camera: behind the target, following its heading and height with some lag.
    /// </summary>
    public static Vector3 Place(
        SceneObject camera, SceneObject target, float distance, float height, float heightDamping, float rotationDamping)
    {
        var yaw = Maths.LerpAngle(camera.Euler.Y, target.Euler.Y, rotationDamping * Clock.Delta);
        var behind = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, yaw, 0)) * distance;
        var y = Maths.Lerp(camera.Position.Y, target.Position.Y + height, heightDamping * Clock.Delta);
        return (target.Position - behind) with { Y = y };
    }
}
