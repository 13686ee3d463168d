namespace Duneshift.Content.Driver.Figure;

/// <summary>
/// The bones of a finger from the wrist to the tip. They shape the finger, and map points of a glove to its picture.
/// </summary>
internal sealed class Digit
{
    private readonly Vector3 m_Hinge;
    private readonly float[] m_Marks;

    /// <param name="lane">The finger's lane on the picture of a glove.</param>
    /// <param name="hinge">The axis about which it bends.</param>
    /// <param name="start">Its start on the picture. The first bone has length 1 there, and so have all others together.</param>
    public Digit(int lane, Vector3 hinge, float start, params Vector3[] joints)
    {
        (Lane, m_Hinge, Joints) = (lane, hinge, joints);
        m_Marks = new float[joints.Length];
        (m_Marks[0], m_Marks[1]) = (start, start + 1);
        var length = 0f;
        for (var i = 2; i < joints.Length; i++) length += Vector3.Distance(joints[i - 1], joints[i]);
        for (var i = 2; i < joints.Length; i++) m_Marks[i] = m_Marks[i - 1] + Vector3.Distance(joints[i - 1], joints[i]) / length;
    }

    public int Lane { get; }

    public Vector3[] Joints { get; }

    public float Distance(Vector3 p) => Nearest(p).Distance;

    /// <summary>The position of a point along the finger, and its side: 0 for the palm, 1 for the back of the hand.</summary>
    public (float Along, float Back) Find(Vector3 p)
    {
        var (bone, share, distance) = Nearest(p);
        var way = Joints[bone + 1] - Joints[bone];
        var outwards = p - Joints[bone] - way * share;
        var back = Vector3.Normalize(Vector3.Cross(m_Hinge, way));
        return (m_Marks[bone] + (m_Marks[bone + 1] - m_Marks[bone]) * share, 0.5f + 0.5f * Vector3.Dot(outwards, back) / MathF.Max(distance, 1e-4f));
    }

    private (int Bone, float Share, float Distance) Nearest(Vector3 p)
    {
        var nearest = (Bone: 0, Share: 0f, Distance: float.MaxValue);
        for (var bone = 0; bone < Joints.Length - 1; bone++)
        {
            var way = Joints[bone + 1] - Joints[bone];
            var share = Math.Clamp(Vector3.Dot(p - Joints[bone], way) / way.LengthSquared(), 0, 1);
            var distance = Vector3.Distance(p, Joints[bone] + way * share);
            if (distance < nearest.Distance) nearest = (bone, share, distance);
        }

        return nearest;
    }
}
