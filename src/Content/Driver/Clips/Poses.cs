/*
 * Builds the looping animation states of the whole figure outside of races. Breathing and Standing
 * turn a pose method into timed keys, and the recorder calls the pose for each key after putting
 * the joints back to rest. A pose first sets hips, waist and neck, and only then places feet and
 * hands, because the limbs hang from the trunk and must reach their targets from where it has
 * gone. Targets are used without adding the root's position, so the figure has to stand at the
 * origin while it is recorded.
 */
using Duneshift.Content.Driver.Figure;
using Duneshift.Engine;
using Duneshift.Engine.Animation;

namespace Duneshift.Content.Driver.Clips;

/// <summary>The driver's poses outside of races: breathing, waiting, looking at the opponent.</summary>
internal sealed class Poses
{
    /// <summary>
    /// Seconds for breathing in or out once; a full breath takes 4.2.
    /// </summary>
    private const float Breath = 2.1f;

    private readonly Skeleton m_Skeleton;
    private readonly Recorder m_Recorder;
    private readonly (Limb Arm, Limb Leg)[] m_Limbs;

    /// <summary>
    /// Needs a skeleton with legs, at rest. Joints with a HalfTurn are left out, so they are
    /// neither recorded nor reset here.
    /// </summary>
    public Poses(Skeleton skeleton)
    {
        m_Skeleton = skeleton;
        m_Recorder = new Recorder(skeleton.Root, skeleton.Joints.Where(joint => joint != skeleton.Root && joint.Get<HalfTurn>() == null));
        // Right first, then left: LimbsOf relies on this order.
        m_Limbs = [.. new[] { skeleton.Right, skeleton.Left }.Select(side =>
            (new Limb(side.Shoulder, side.Elbow, side.Hand), new Limb(side.Hip!, side.Knee!, side.Foot!)))];
    }

    public List<AnimationState> States =>
    [
        Standing("Idle", Idle),
        Standing("StartRace", StandProudly),
        Breathing("StartPose01_L", breath => FaceOpponent(breath, 1)),
        Breathing("StartPose01_R", breath => FaceOpponent(breath, -1)),
        Breathing("ShowGloves", ShowGloves),
        Breathing("Drive", Drive),
    ];

    /// <summary>
    /// The last key repeats the first, so that the loop closes without a jump.
    /// </summary>
    private AnimationState Breathing(string name, Action<float> pose) => new()
    {
        Name = name,
        Clip = m_Recorder.Record(name, loops: true, (0, () => pose(-1)), (Breath, () => pose(1)), (Breath * 2, () => pose(-1))),
    };

    /// <summary>Looks aside now and then, and puts his weight on his other leg for a while.</summary>
    private AnimationState Standing(string name, Action<float, float, float> pose)
    {
        const int length = 24;
        var keys = new List<(float, Action)>();
        // Runs up to and including 24, which gives the loop 50.4 seconds. Step 24 is even and
        // neither looks aside nor shifts, just like step 0, so the ends meet.
        for (var i = 0; i <= length; i++)
        {
            var (breath, look, shift) = (i % 2 == 0 ? -1 : 1, Look(i), Shift(i));
            keys.Add((Breath * i, () => pose(breath, look, shift)));
            // An extra key at 0.6 of the step already holds the next look and shift. At step 4,
            // for example, the head starts to turn at 8.4 s and has arrived at 9.66 s, while the
            // breath goes on until 10.5 s. The breath is 0 there, about halfway between -1 and 1.
            var (nextLook, nextShift) = (Look(i + 1), Shift(i + 1));
            // He moves faster than he breathes.
            if ((look, shift) != (nextLook, nextShift)) keys.Add((Breath * (i + 0.6f), () => pose(0, nextLook, nextShift)));
        }

        return new AnimationState { Name = name, Clip = m_Recorder.Record(name, loops: true, [.. keys]) };

        static float Look(int time) => time is 5 or 6 or 16 or 17 ? 1 : 0;

        static float Shift(int time) => time is > 10 and < 21 ? 1 : 0;
    }

    /// <summary>On one leg, the other one bent, a hand on the hip.</summary>
    /// <param name="breath">-1 out, 1 in.</param>
    /// <param name="look">0 straight ahead, 1 at the car.</param>
    /// <param name="shift">1 with his weight on the other leg.</param>
    private void Idle(float breath, float look, float shift)
    {
        // The rolls of hips, waist and neck add up to zero for every shift (-5.5 + 8.5 - 3, and 1
        // - 4 + 3), which keeps the head level while the trunk sways. Change them together.
        Stand(new Vector3(0.045f + 0.006f * look - 0.06f * shift, -0.014f, 0), Roll(-5.5f + 6.5f * shift) * Yaw(5 - 4 * shift));
        m_Skeleton.Waist.LocalRotation = Roll(8.5f - 12.5f * shift) * Pitch(1.5f - 1.2f * breath) * Yaw(-7 - 7 * look + 4 * shift);
        m_Skeleton.Neck.LocalRotation = Roll(-3 + 6 * shift) * Yaw(6 - 24 * look) * Pitch(3 + 11 * look + 0.8f * breath);
        Foot(1, new Vector3(0.085f, 0.095f, -0.03f), 0.14f);
        Foot(-1, new Vector3(-0.185f, 0.095f, 0.10f), -0.42f);
        Hand(1, new Vector3(0.245f - 0.056f * shift, 1.050f - 0.004f * shift, 0.050f), new Vector3(1, 0, -0.45f), -35, 25);
        Hand(-1, new Vector3(-0.272f - 0.025f * shift, 0.945f, 0.085f), new Vector3(-0.55f, 0, -1), 18, 8);
    }

    /// <summary>Both hands on the hips, so that the whole suit is visible.</summary>
    private void StandProudly(float breath, float look, float shift)
    {
        // Moves the hips and both wrists alike, so that the hands stay on the hips; the feet keep
        // their places.
        var aside = 0.06f * shift;
        Stand(new Vector3(-0.03f + aside, -0.012f, 0), Roll(3.5f - 7 * shift));
        m_Skeleton.Waist.LocalRotation = Roll(-5.5f + 10 * shift) * Pitch(-2.5f - 1.2f * breath) * Yaw(6 * look);
        m_Skeleton.Neck.LocalRotation = Roll(2 - 4 * shift) * Yaw(22 * look) * Pitch(4 + 0.8f * breath);
        Foot(1, new Vector3(0.185f, 0.095f, 0.07f), 0.38f);
        Foot(-1, new Vector3(-0.105f, 0.095f, -0.02f), -0.18f);
        Hand(1, new Vector3(0.175f + aside, 1.045f, 0.055f), new Vector3(1, 0, -0.45f), -35, 25);
        Hand(-1, new Vector3(-0.235f + aside, 1.050f, 0.055f), new Vector3(-1, 0, -0.45f), -35, 25);
    }

    /// <summary>One hand on the hip, looking at the opponent on the given side: 1 for the right.</summary>
    private void FaceOpponent(float breath, int side)
    {
        // The side multiplies each X, yaw and roll, but no pitch, which mirrors the whole pose.
        Stand(new Vector3(-0.02f * side, -0.010f, 0), Roll(2.5f * side));
        m_Skeleton.Waist.LocalRotation = Yaw(10 * side) * Roll(-4 * side) * Pitch(-0.4f * breath);
        m_Skeleton.Neck.LocalRotation = Yaw(34 * side) * Pitch(3);
        Foot(-side, new Vector3(-0.12f * side, 0.095f, -0.02f), -0.15f * side);
        Foot(side, new Vector3(0.185f * side, 0.095f, 0.07f), 0.28f * side);
        Hand(side, new Vector3(0.205f * side, 1.045f, 0.055f), new Vector3(side, 0, -0.45f), -35, 25);
        Hand(-side, new Vector3(-0.285f * side, 0.955f, 0.09f), new Vector3(-0.5f * side, 0, -1), 15, 0);
    }

    /// <summary>Both hands in front of the chest, with their backs towards the viewer.</summary>
    private void ShowGloves(float breath)
    {
        Stand(new Vector3(0, -0.006f, 0), Quaternion.Identity);
        m_Skeleton.Waist.LocalRotation = Pitch(-1.5f - 0.4f * breath);
        m_Skeleton.Neck.LocalRotation = Pitch(14);
        Foot(1, new Vector3(0.135f, 0.095f, 0), 0.25f);
        Foot(-1, new Vector3(-0.135f, 0.095f, 0), -0.25f);
        Hand(1, new Vector3(0.155f, 1.23f, 0.27f), new Vector3(0.45f, -1, 0.1f), 0, 0);
        Hand(-1, new Vector3(-0.155f, 1.23f, 0.27f), new Vector3(-0.45f, -1, 0.1f), 0, 0);
    }

    /// <summary>At the wheel of a car, leaning back.</summary>
    private void Drive(float breath)
    {
        Stand(default, Pitch(-14));
        m_Skeleton.Waist.LocalRotation = Pitch(4 - 0.4f * breath);
        m_Skeleton.Neck.LocalRotation = Pitch(8);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Doesn't use Foot, which would turn the soles flat and aim the knees at a height of
            // 0.5, below these raised ankles. The point at height 2 makes the knees bend upwards.
            LimbsOf(side).Leg.Reach(new Vector3(0.13f * side, 0.68f, 0.72f), Pitch(-40), new Vector3(0.15f * side, 2, 1), 1);
            Hand(side, new Vector3(0.17f * side, 1.31f, 0.42f), new Vector3(0.7f * side, -1, 0), 0, 0);
        }
    }

    private void Stand(Vector3 offset, Quaternion turn)
    {
        // Adds to the position, so it depends on the recorder's reset before each pose; otherwise
        // the offsets would pile up from key to key.
        m_Skeleton.Hips.LocalPosition += offset;
        m_Skeleton.Hips.LocalRotation = turn;
    }

    /// <param name="outwards">How far the toes point to the right for each metre forwards.</param>
    private void Foot(int side, Vector3 ankle, float outwards)
    {
        var toes = new Vector3(outwards, 0, 1);
        var yaw = MathF.Atan2(outwards, 1) * Maths.ToDegrees;
        // The foot turns flat towards the toes, by about 21 degrees for an outwards of 0.38, and
        // the knee gets a point at its own height, a metre ahead in the same direction.
        LimbsOf(side).Leg.Reach(ankle, Yaw(yaw), ankle with { Y = 0.5f } + toes, 1);
    }

    /// <param name="twist">Degrees about the forearm.</param>
    /// <param name="flex">Degrees towards the palm.</param>
    private void Hand(int side, Vector3 wrist, Vector3 elbow, float twist, float flex)
    {
        var arm = side > 0 ? m_Skeleton.Right : m_Skeleton.Left;
        LimbsOf(side).Arm.Reach(wrist, arm.Hand.Rotation, arm.Shoulder.Position + elbow, 1);
        var forearm = side > 0 ? Bones.ForearmWay : Bones.ForearmWay.Mirrored();
        var palm = new Vector3(-0.75f * side, -0.66f, 0);
        // Bends first, then twists about the forearm. The twist needs the side's sign to mirror,
        // but the flex doesn't: the cross product of two mirrored vectors already reverses its
        // axis.
        arm.Hand.LocalRotation = Maths.AngleAxis(-twist * side, forearm) * Maths.AngleAxis(flex, Vector3.Normalize(Vector3.Cross(forearm, palm)));
    }

    /// <summary>
    /// Sides are 1 for the right and -1 for the left. Poses also multiply by them, so other values
    /// would distort the figure.
    /// </summary>
    private (Limb Arm, Limb Leg) LimbsOf(int side) => m_Limbs[side > 0 ? 0 : 1];

    private static Quaternion Pitch(float degrees) => Maths.AngleAxis(degrees, Vector3.UnitX);

    private static Quaternion Yaw(float degrees) => Maths.AngleAxis(degrees, Vector3.UnitY);

    private static Quaternion Roll(float degrees) => Maths.AngleAxis(degrees, Vector3.UnitZ);
}
