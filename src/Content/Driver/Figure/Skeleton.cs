/*
 * Builds the joint hierarchy that Skin binds meshes to. The constructor makes the trunk first and
 * then the two sides, which hang their arms on the waist and their legs on the hips. Every joint
 * enters one shared list, and its place there is the number that skin weights refer to, so Joints,
 * RestPoses and IndexOf must agree on the order. Rest poses are worked out from the current
 * transforms when they are read, so read them before any joint is turned.
 */
using Duneshift.Engine.Animation;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Figure;

/// <summary>
/// The joints of a figure as objects. Beside every joint that bends far there is one that turns by half, for the skin in between.
/// </summary>
internal sealed class Skeleton
{
    /// <summary>
    /// The root is number 0, and each half joint directly follows its full joint. With legs, the
    /// right shoulder is 5 and its half 6; without legs they are 4 and 5. Skin.Freeze reads joint
    /// numbers as 8 bits each, so they must stay below 256.
    /// </summary>
    private readonly List<SceneObject> m_Joints = [];

    /// <param name="origin">The origin of the bones' positions.</param>
    /// <param name="wristTurn">The rotation of the right hand's axes in the modelled pose.</param>
    public Skeleton(SceneObject root, Vector3 origin, bool hasLegs, Quaternion wristTurn)
    {
        Root = root;
        m_Joints.Add(root);
        // Without legs the root stands in for the hips, so the waist is then measured from the
        // origin instead of from Bones.Hips.
        Hips = hasLegs ? Add("Hips", root, origin, Bones.Hips) : root;
        var below = hasLegs ? Bones.Hips : origin;
        Waist = Add("Waist", Hips, below, Bones.Waist);
        Neck = Add("Neck", Waist, Bones.Waist, Bones.Neck);
        Add("Head", Neck, Bones.Neck, Bones.Head);
        // The sides read Waist and Hips from this half-built skeleton, so both must be set by now.
        Right = new Side(this, "Right", false, hasLegs, wristTurn);
        Left = new Side(this, "Left", true, hasLegs, wristTurn.Mirrored());
    }

    public SceneObject Root { get; }

    public SceneObject Hips { get; }

    public SceneObject Waist { get; }

    public SceneObject Neck { get; }

    public Side Right { get; }

    public Side Left { get; }

    public SceneObject[] Joints => [.. m_Joints];

    /// <summary>The transforms from the figure into each joint in the modelled pose.</summary>
    public Matrix4x4[] RestPoses => [.. m_Joints.Select(joint =>
    {
        Matrix4x4.Invert(joint.World, out var inverse);
        // Vectors multiply from the left: a point goes from the figure to the world, then into the
        // joint's own space. Multiplying by the joint's World later carries it along with the
        // joint.
        return Root.World * inverse;
    })];

    /// <summary>
    /// Gives -1 for an object that is not in the list, such as a joint of another skeleton.
    /// </summary>
    public int IndexOf(SceneObject joint) => m_Joints.IndexOf(joint);

    /// <summary>
    /// The plain difference of two places is a valid local position only while the parent's axes
    /// are unturned relative to the figure. The hand is the one joint turned during building, and
    /// no joint is hung on it.
    /// </summary>
    private SceneObject Add(string name, SceneObject parent, Vector3 parentPlace, Vector3 place)
    {
        var joint = new SceneObject(name, parent) { LocalPosition = place - parentPlace };
        m_Joints.Add(joint);
        return joint;
    }

    /// <summary>The joints of one arm, and of one leg if the figure has legs.</summary>
    internal sealed class Side
    {
        private readonly Skeleton m_Skeleton;
        private readonly string m_Name;
        private readonly bool m_IsMirrored;

        public Side(Skeleton skeleton, string name, bool isMirrored, bool hasLegs, Quaternion wristTurn)
        {
            (m_Skeleton, m_Name, m_IsMirrored) = (skeleton, name, isMirrored);
            (Shoulder, ShoulderHalf) = AddPair("Shoulder", skeleton.Waist, Bones.Waist, Bones.Shoulder);
            (Elbow, ElbowHalf) = AddPair("Elbow", Shoulder, Bones.Shoulder, Bones.Elbow);
            Hand = Add("Hand", Elbow, Bones.Elbow, Bones.Wrist);
            Hand.LocalRotation = wristTurn;
            HandHalf = AddHalf(Hand, Elbow);
            // The leg joints stay null from here on, so Skin.Suit needs a skeleton with legs.
            if (!hasLegs) return;
            (Hip, HipHalf) = AddPair("Hip", skeleton.Hips, Bones.Hips, Bones.Hip);
            (Knee, KneeHalf) = AddPair("Knee", Hip, Bones.Hip, Bones.Knee);
            (Foot, FootHalf) = AddPair("Foot", Knee, Bones.Knee, Bones.Ankle);
        }

        public SceneObject Shoulder { get; }

        public SceneObject ShoulderHalf { get; }

        public SceneObject Elbow { get; }

        public SceneObject ElbowHalf { get; }

        public SceneObject Hand { get; }

        public SceneObject HandHalf { get; }

        public SceneObject? Hip { get; }

        public SceneObject? HipHalf { get; }

        public SceneObject? Knee { get; }

        public SceneObject? KneeHalf { get; }

        public SceneObject? Foot { get; }

        public SceneObject? FootHalf { get; }

        private (SceneObject Joint, SceneObject Half) AddPair(string name, SceneObject parent, Vector3 parentPlace, Vector3 place)
        {
            var joint = Add(name, parent, parentPlace, place);
            return (joint, AddHalf(joint, parent));
        }

        /// <summary>
        /// Places in Bones are those of the right side. Both ends are mirrored, so that their
        /// difference is mirrored too.
        /// </summary>
        private SceneObject Add(string name, SceneObject parent, Vector3 parentPlace, Vector3 place) => m_IsMirrored
            ? m_Skeleton.Add(name + m_Name, parent, parentPlace.Mirrored(), place.Mirrored())
            : m_Skeleton.Add(name + m_Name, parent, parentPlace, place);

        private SceneObject AddHalf(SceneObject joint, SceneObject parent)
        {
            // The half joint is a sibling of the full one, at the same place. As its child it
            // would inherit the whole turn.
            var half = new SceneObject($"{joint.Name}Half", parent) { LocalPosition = joint.LocalPosition };
            half.Add<HalfTurn>(turn => turn.Of = joint);
            m_Skeleton.m_Joints.Add(half);
            return half;
        }
    }
}
