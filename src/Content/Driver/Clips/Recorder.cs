/*
 * Turns pose methods into animation tracks. The constructor remembers how each joint rests; Record
 * then resets the joints, runs a pose and stores the differences from rest for each key, and
 * finally leaves the figure at rest.
 */
using Duneshift.Engine.Animation;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Clips;

/// <summary>Poses a figure and records the rotations of its joints, key by key.</summary>
internal sealed class Recorder
{
    private readonly (SceneObject Joint, string Path, Quaternion Turn, Vector3 Place)[] m_Joints;

    public Recorder(SceneObject root, IEnumerable<SceneObject> joints) =>
        m_Joints = [.. joints.Select(joint => (joint, joint.PathFrom(root), joint.LocalRotation, joint.LocalPosition))];

    /// <summary>
    /// Needs at least one key, in order of time, since the last one gives the clip its length.
    /// </summary>
    public AnimationClip Record(string name, bool loops, params (float Time, Action Pose)[] keys)
    {
        var clip = new AnimationClip { Name = name, Length = keys[^1].Time, Loops = loops };
        var turns = m_Joints.Select(_ => new Quaternion[keys.Length]).ToArray();
        var moves = m_Joints.Select(_ => new Vector3[keys.Length]).ToArray();
        for (var key = 0; key < keys.Length; key++)
        {
            Relax();
            keys[key].Pose();
            for (var i = 0; i < m_Joints.Length; i++)
            {
                var (joint, _, rest, place) = m_Joints[i];
                // The turn is relative to rest: rest * turn gives the pose again.
                turns[i][key] = Quaternion.Conjugate(rest) * joint.LocalRotation;
                moves[i][key] = joint.LocalPosition - place;
            }
        }

        Relax();
        for (var i = 0; i < m_Joints.Length; i++)
        {
            // Skips joints that stay within about half a degree and 0.1 mm of rest in all keys.
            // The absolute value counts because a quaternion and its negative are the same turn.
            if (turns[i].All(turn => MathF.Abs(turn.W) > 0.99999f) && moves[i].All(move => move.LengthSquared() < 1e-8f)) continue;
            clip.Tracks.Add(new AnimationTrack
            {
                Joint = m_Joints[i].Path,
                Times = [.. keys.Select(key => key.Time)],
                Turns = turns[i],
                Moves = moves[i].Any(move => move.LengthSquared() > 1e-8f) ? moves[i] : [],
            });
        }

        return clip;
    }

    /// <summary>Returns to the pose in which the figure is modelled.</summary>
    private void Relax()
    {
        foreach (var (joint, _, rest, place) in m_Joints) (joint.LocalRotation, joint.LocalPosition) = (rest, place);
    }
}
