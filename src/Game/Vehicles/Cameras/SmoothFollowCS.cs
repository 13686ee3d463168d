/*
 * Moves its object behind the target in each late frame through Chase.Place, then turns it like
 * RotationLockObject or, without one, towards the target. Shake interrupts this: while mShake is
 * above 0, the object jitters around the local position it had at the call.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Follows a target smoothly and looks at it.</summary>
public sealed class SmoothFollowCS : Component
{
    public SceneObject? Target;
    public float Distance = 10;
    public float Height = 5;
    public float HeightDamping = 2;
    public float RotationDamping = 3;

    /// <summary>When set, the camera looks the way this object does.</summary>
    public SceneObject? RotationLockObject;

    private readonly float mShakeAmount = 0.2f;
    private readonly float mDecreaseFactor = 2;
    private float mShake;
    private Vector3 mOriginalPos;

    public void Shake()
    {
        // Falls by 2 per second, so a shake lasts 0.5 / 2 = 0.25 seconds.
        mShake = 0.5f;
        mOriginalPos = Object.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        if (!Target.Exists()) return;
        // A frame in which no time passes ends the shake, as mShake is cleared below.
        if (mShake > 0 && Clock.Delta > 0)
        {
            Object.LocalPosition = mOriginalPos + PointInSphere() * mShakeAmount;
            mShake -= Clock.Delta * mDecreaseFactor;
            return;
        }

        mShake = 0;
        Object.Position = Chase.Place(Object, Target, Distance, Height, HeightDamping, RotationDamping);
        if (RotationLockObject.Exists()) Object.Rotation = RotationLockObject.Rotation;
        else Object.LookAt(Target.Position);
    }

    protected override void OnShifted(Vector3 offset)
    {
        // Without a parent the local position is a world position and has to shift with the world.
        if (Object.Parent == null) mOriginalPos += offset;
    }

    private static Vector3 PointInSphere()
    {
        // Draws from a cube and rejects what lies outside the unit sphere, which keeps the points
        // evenly spread; about half pass.
        Vector3 point;
        do point = new Vector3(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
        while (point.LengthSquared() > 1);
        return point;
    }
}
