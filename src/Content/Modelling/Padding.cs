namespace Duneshift.Content.Modelling;

/// <summary>The inner side of a shell: its faces, moved inwards and turned round, with closed edges.</summary>
internal static class Padding
{
    /// <param name="depth">How far behind the shell its edges begin.</param>
    public static void AddPadding(
        this MeshDraft draft, Shell shell, float thickness, Finish finish, Sides sides = Sides.Both, float depth = 0)
    {
        if (shell.Normals.Length != shell.Corners.Count) shell.RefreshNormals();
        foreach (var mirror in shell.IsHalf ? (ReadOnlySpan<float>)[1, -1] : [1])
        {
            if (shell.IsHalf && !sides.HasFlag(mirror < 0 ? Sides.Left : Sides.Right)) continue;
            foreach (var face in shell.Faces) draft.Add(Inner(face.A, mirror), Inner(face.B, mirror), Inner(face.C, mirror), finish);
            var edges = OpenEdges(shell).ToArray();
            // Each edge with a light of its own would look like a row of patches.
            var facing = new Dictionary<int, Vector3>();
            foreach (var (a, b, inwards) in edges)
            foreach (var corner in (ReadOnlySpan<int>)[a, b])
                facing[corner] = facing.GetValueOrDefault(corner) - inwards;
            foreach (var (a, b, inwards) in edges)
            {
                var (normalA, normalB) = (Facing(a), Facing(b));
                draft.Add(
                    new Vertex(Outer(a, mirror), normalA), new Vertex(Outer(b, mirror), normalB),
                    new Vertex(Inner(b, mirror).Position, normalB), new Vertex(Inner(a, mirror).Position, normalA), finish);

                // Around a tip the directions may cancel each other out, and the edge's own remains.
                Vector3 Facing(int corner) => Mirrored(Vector3.Normalize(facing[corner] - inwards * 0.01f), mirror);
            }
        }

        Vector3 Outer(int corner, float mirror) => Mirrored(shell.Corners[corner] - shell.Normals[corner] * depth, mirror);

        Vertex Inner(int corner, float mirror) => new(
            Mirrored(shell.Corners[corner] - shell.Normals[corner] * thickness, mirror), Mirrored(-shell.Normals[corner], mirror));
    }

    private static Vector3 Mirrored(Vector3 v, float mirror) => v with { X = v.X * mirror };

    /// <summary>
    /// The open edges of the shell, except the middle of a half one, with the direction towards the face beside each.
    /// </summary>
    private static IEnumerable<(int A, int B, Vector3 Inwards)> OpenEdges(Shell shell)
    {
        var edges = new Dictionary<(int, int), Face>();
        foreach (var face in shell.Faces)
        foreach (var (a, b) in ((int, int)[])[(face.A, face.B), (face.B, face.C), (face.C, face.A)])
            if (!edges.Remove((b, a))) edges[(a, b)] = face;
        foreach (var ((a, b), face) in edges)
        {
            if (shell.IsHalf && shell.Corners[a].X < 1e-4f && shell.Corners[b].X < 1e-4f) continue;
            var along = Vector3.Normalize(shell.Corners[b] - shell.Corners[a]);
            var inwards = shell.Center(face) - shell.Corners[a];
            yield return (a, b, Vector3.Normalize(inwards - along * Vector3.Dot(inwards, along)));
        }
    }
}
