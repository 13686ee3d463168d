namespace Duneshift.Content.Driver.Figure;

/// <summary>
/// The positions of the driver's joints in the pose in which he is modelled: upright, the arms 42 degrees from the body. Only the
/// right side; the left one mirrors it. In metres, facing along z.
/// </summary>
internal static class Bones
{
    public const float UpperArm = 0.285f;
    public const float Forearm = 0.25f;

    public static readonly Vector3 Hips = new(0, 0.93f, 0);
    public static readonly Vector3 Waist = new(0, 1.08f, -0.012f);
    public static readonly Vector3 Neck = new(0, 1.49f, -0.012f);
    public static readonly Vector3 Head = new(0, 1.662f, 0.014f);

    public static readonly Vector3 UpperArmWay = Vector3.Normalize(new Vector3(0.669f, -0.743f, 0.02f));
    public static readonly Vector3 ForearmWay = Vector3.Normalize(new Vector3(0.64f, -0.74f, 0.17f));
    public static readonly Vector3 Shoulder = new(0.178f, 1.435f, -0.015f);
    public static readonly Vector3 Elbow = Shoulder + UpperArmWay * UpperArm;
    public static readonly Vector3 Wrist = Elbow + ForearmWay * Forearm;

    public static readonly Vector3 Hip = new(0.092f, 0.93f, 0);
    public static readonly Vector3 Knee = new(0.112f, 0.495f, 0.012f);
    public static readonly Vector3 Ankle = new(0.124f, 0.095f, -0.022f);

    public static Vector3 Mirrored(this Vector3 place) => new(-place.X, place.Y, place.Z);

    public static Quaternion Mirrored(this Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);
}
