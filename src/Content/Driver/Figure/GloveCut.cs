using Duneshift.Content.Modelling;

namespace Duneshift.Content.Driver.Figure;

/// <summary>
/// The layout of a glove's picture: a lane for each finger, with the thumb on top, from the cuff on the left over the hand to the
/// fingertips. In each lane the palm is above, the back of the hand below; both sides of a finger are alike.
/// </summary>
internal static class GloveCut
{
    /// <summary>Cuff, hand and fingers, each with length 1.</summary>
    public const int Length = 3;

    public const int Lanes = 5;

    /// <summary>Margin between lanes, so that their colors don't mix.</summary>
    private const float Seam = 0.1f;

    public static void AddGlove(this MeshDraft draft, Shell shell, IReadOnlyList<Digit> digits, Matrix4x4 place)
    {
        var normals = new ShellNormals(shell);
        foreach (var face in shell.Faces)
        {
            var center = shell.Center(face);
            var digit = digits.MinBy(digit => digit.Distance(center))!;
            draft.Add(Corner(face.A), Corner(face.B), Corner(face.C), face.Finish);

            Vertex Corner(int number) => new(
                Vector3.Transform(shell.Corners[number], place),
                Vector3.Normalize(Vector3.TransformNormal(normals.At(number, face), place)), Cut(digit, shell.Corners[number]));
        }
    }

    private static Vector2 Cut(Digit digit, Vector3 place)
    {
        var (along, back) = digit.Find(place);
        return new Vector2(along / Length, (digit.Lane + Seam + (1 - 2 * Seam) * back) / Lanes);
    }
}
