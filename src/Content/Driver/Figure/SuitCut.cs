using Duneshift.Content.Modelling;

namespace Duneshift.Content.Driver.Figure;

/// <summary>The layout of a suit's picture: the front on its left half, the back on its right, each seen from outside.</summary>
internal static class SuitCut
{
    /// <summary>Of each half, in metres.</summary>
    public const float Width = 1.28f;

    public const float Height = 1.6f;

    /// <summary>Adds both halves of a shell. Each face uses the half of the picture for the direction that it faces.</summary>
    public static void AddSuit(this MeshDraft draft, Shell shell)
    {
        var normals = new ShellNormals(shell);
        foreach (var face in shell.Faces)
        {
            var isFront = normals.At(face.A, face).Z + normals.At(face.B, face).Z + normals.At(face.C, face).Z > 0;
            foreach (var side in (int[])[1, -1]) draft.Add(Corner(face.A, side), Corner(face.B, side), Corner(face.C, side), face.Finish);

            Vertex Corner(int number, int side)
            {
                var flip = new Vector3(side, 1, 1);
                var place = shell.Corners[number] * flip;
                return new Vertex(place, normals.At(number, face) * flip, Cut(place, isFront));
            }
        }
    }

    private static Vector2 Cut(Vector3 place, bool isFront)
    {
        // From the front, the driver's right side is on the left.
        var across = (isFront ? Width / 2 - place.X : Width / 2 + place.X) / Width;
        return new Vector2(isFront ? across / 2 : (across + 1) / 2, 1 - place.Y / Height);
    }
}
