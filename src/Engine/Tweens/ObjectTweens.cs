/*
 * Lets scene objects be moved or turned by one call, by handing Tweening.To a getter and a setter
 * for a single property. The call itself changes nothing: the tween reads its start from the
 * object when it first shows a value, so a move made before then is taken into account.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tweens;

/// <summary>Tweens for the position and rotation of scene objects. They stop while the game is paused.</summary>
public static class ObjectTweens
{
    public static ValueTween<SceneObject, Vector3> MoveTo(this SceneObject target, Vector3 position, float seconds) =>
        Tweening.To(target, static o => o.Position, static (o, value) => o.Position = value, position, seconds);

    public static ValueTween<SceneObject, Vector3> MoveLocalTo(this SceneObject target, Vector3 position, float seconds) =>
        Tweening.To(target, static o => o.LocalPosition, static (o, value) => o.LocalPosition = value, position, seconds);

    /// <summary>
    /// Rotations are mixed by Quaternion.Slerp, positions by Vector3.Lerp.
    /// </summary>
    public static ValueTween<SceneObject, Quaternion> TurnTo(this SceneObject target, Quaternion rotation, float seconds) =>
        Tweening.To(target, static o => o.Rotation, static (o, value) => o.Rotation = value, rotation, seconds);

    public static ValueTween<SceneObject, Quaternion> TurnLocalTo(this SceneObject target, Quaternion rotation, float seconds) =>
        Tweening.To(target, static o => o.LocalRotation, static (o, value) => o.LocalRotation = value, rotation, seconds);
}
