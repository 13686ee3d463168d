/*
 * Models the right door mirror as a solid, turns it into a mesh and adds it to a draft, mirrored
 * for the left side. The constructor sets the foot on the body and the housing's middle beside it,
 * from which Shape, the cuts and Glass are measured. The slant of 0.3 in Shape, the glass cut and
 * GlassNormal must stay equal, or the glass would no longer match its housing.
 */
using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A mirror on a foot below the window's front corner.</summary>
internal sealed class DoorMirror
{
    private readonly Vector3 m_Foot;
    private readonly Vector3 m_Middle;

    public DoorMirror(BodyShape shape, Bodywork body)
    {
        m_Foot = body.OnSide(shape.DoorFront - 0.17f, shape.BeltFront + 0.03f);
        m_Middle = new Vector3(shape.HalfWidth + 0.075f, shape.BeltFront + 0.105f, m_Foot.Z);
    }

    /// <summary>The middle of the right mirror's glass, just before the housing.</summary>
    public Vector3 Glass => m_Middle - new Vector3(0, -0.004f, 0.0475f);

    /// <summary>The direction in which the right mirror's glass faces.</summary>
    public static Vector3 GlassNormal { get; } = Vector3.Normalize(new Vector3(-0.3f, 0, -1));

    public void AddTo(MeshDraft draft, Sides sides, int triangles, Finish? glass = null)
    {
        var shell = Shell.Cast(
            Shape, m_Middle - new Vector3(0.3f, 0.14f, 0.16f), m_Middle + new Vector3(0.18f, 0.13f, 0.16f), new Vector3(0.016f),
            CarFinishes.Paint);
        shell.Relax(1);
        shell.Cut(p => p.Y - m_Middle.Y + 0.035f, CarFinishes.Gloss);
        shell.Cut(p =>
        {
            var from = p - m_Middle;
            // Shape ends the housing flat at -0.045 along the slant, so a limit of -0.04 takes in
            // that whole face with 0.005 to spare.
            return MathF.Max(Blend.Max(Abs(from.Y - 0.004f) - 0.056f, Abs(from.X) - 0.098f, 0.05f), from.Z + from.X * 0.3f + 0.04f);
        }, glass ?? CarFinishes.Mirror);
        Simplifier.Reduce(shell, triangles);
        var right = new MeshDraft();
        right.Add(shell);
        if (sides.HasFlag(Sides.Right)) draft.Add(right, Matrix4x4.Identity);
        if (sides.HasFlag(Sides.Left)) draft.Add(right, Matrix4x4.CreateScale(-1, 1, 1));
    }

    private float Shape(Vector3 p)
    {
        var from = p - m_Middle;
        from.Z += from.X * 0.3f;
        from.Y -= from.X * 0.06f;
        // Zero on the surface and negative within; 0.07 scales it roughly to a length, as the
        // blends below expect.
        var ball = (Sqrt(Pow(Abs(from.Z / 0.1f), 2.2f) + Pow(Abs(from.Y / 0.075f), 2.6f) + Pow(Abs(from.X / 0.125f), 2.6f)) - 1) * 0.07f;
        ball = Blend.Max(ball, -from.Z - 0.045f, 0.02f);
        var arm = Shapes.Rod(
            p, m_Middle - new Vector3(0.03f, 0.05f, 0), new Vector3(m_Foot.X + 0.01f, m_Foot.Y - 0.05f, m_Foot.Z - 0.01f), 0.018f, 0.026f);
        return Blend.Min(ball, arm, 0.02f);
    }
}
