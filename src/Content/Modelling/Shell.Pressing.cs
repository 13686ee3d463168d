namespace Duneshift.Content.Modelling;

/// <summary>
/// Adds recesses with steep walls. This must come after all cuts, since a solid with such steps would get ragged edges.
/// </summary>
internal sealed partial class Shell
{
    /// <summary>The indices of vertices that are no longer on the solid's surface.</summary>
    public HashSet<int> Pressed { get; } = [];

    /// <summary>Moves a region by an offset, which is reached at the given distance from its border.</summary>
    public void Press(Solid region, float wall, Vector3 way)
    {
        if (Normals.Length != Corners.Count) RefreshNormals();
        for (var i = 0; i < Corners.Count; i++)
        {
            var depth = -region(Corners[i]);
            if (depth < 0.0006f) continue;
            Corners[i] += way * Math.Min(1, depth / wall);
            Pressed.Add(i);
        }
    }

    /// <summary>Copies faces inwards: the housing behind a clear cover.</summary>
    public void AddHousing(Predicate<Face> cover, Func<Vector3, float> depth, Func<Vector3, Finish> finish)
    {
        if (Normals.Length != Corners.Count) RefreshNormals();
        var inner = new Dictionary<int, int>();
        var normals = new List<Vector3>(Normals);
        foreach (var face in Faces.ToArray())
            if (cover(face))
                Faces.Add(new Face(Inner(face.A), Inner(face.B), Inner(face.C), finish(Center(face))));
        Normals = [.. normals];

        int Inner(int corner)
        {
            if (inner.TryGetValue(corner, out var copy)) return copy;
            copy = Corners.Count;
            Corners.Add(Corners[corner] - Normals[corner] * depth(Corners[corner]));
            normals.Add(Normals[corner]);
            Pressed.Add(copy);
            return inner[corner] = copy;
        }
    }
}
