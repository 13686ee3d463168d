using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Animation;

/// <summary>Two-bone inverse kinematics for an arm with its hand or a leg with its foot.</summary>
public sealed class Limb(SceneObject upper, SceneObject lower, SceneObject end)
{
    /// <summary>Keeps the limb slightly bent: if it were straight, the elbow could flip to the other side.</summary>
    private const float MostStretch = 0.998f;

    private readonly float m_UpperLength = Vector3.Distance(upper.Position, lower.Position);
    private readonly float m_LowerLength = Vector3.Distance(lower.Position, end.Position);

    /// <summary>Moves the end to a place, as far as the bones reach.</summary>
    /// <param name="bend">The point that the elbow points to.</param>
    /// <param name="weight">0 keeps the current pose, 1 reaches the place fully.</param>
    public void Reach(Vector3 place, Quaternion turn, Vector3 bend, float weight)
    {
        if (weight <= 0) return;
        weight = Math.Min(1, weight);
        var start = upper.Position;
        var target = Vector3.Lerp(end.Position, place, weight) - start;
        var endTurn = Quaternion.Slerp(end.Rotation, turn, weight);
        var length = Math.Clamp(
            target.Length(), MathF.Abs(m_UpperLength - m_LowerLength) + 1e-3f, (m_UpperLength + m_LowerLength) * MostStretch);
        var towards = Vector3.Normalize(target);
        var side = bend - start;
        side = Vector3.Normalize(side - towards * Vector3.Dot(side, towards));

        var cosine = (m_UpperLength * m_UpperLength + length * length - m_LowerLength * m_LowerLength) / (2 * m_UpperLength * length);
        var elbow = towards * cosine + side * MathF.Sqrt(Math.Max(0, 1 - cosine * cosine));
        // Keep the bones in one plane with the bend, so that the arm doesn't twist.
        upper.Rotation = Turn(lower.Position - start, end.Position - start, elbow, towards) * upper.Rotation;
        var forearm = start + towards * length - lower.Position;
        lower.Rotation = Turn(end.Position - lower.Position, start - lower.Position, forearm, start - lower.Position) * lower.Rotation;
        end.Rotation = endTurn;
    }

    /// <summary>
    /// The rotation from one direction to another that also keeps the second direction of each in the same plane.
    /// </summary>
    private static Quaternion Turn(Vector3 from, Vector3 fromPlane, Vector3 to, Vector3 toPlane) =>
        Frame(to, toPlane) * Quaternion.Conjugate(Frame(from, fromPlane));

    private static Quaternion Frame(Vector3 along, Vector3 plane)
    {
        var x = Vector3.Normalize(along);
        var z = Vector3.Cross(x, plane);
        z = z.LengthSquared() < 1e-10f
            ? Vector3.Normalize(Vector3.Cross(x, MathF.Abs(x.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX))
            : Vector3.Normalize(z);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
