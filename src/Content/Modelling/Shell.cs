using Duneshift.Engine;

namespace Duneshift.Content.Modelling;

/// <summary>
/// The surface of a solid as triangles that can be cut and refined. A half shell covers x from 0 upwards and is mirrored when it
/// is drawn.
/// </summary>
internal sealed partial class Shell(Solid solid, bool isHalf)
{
    private const float OnMiddle = 1e-5f;
    private const float FineReach = 0.0015f;

    public Solid Solid { get; } = solid;

    public bool IsHalf { get; } = isHalf;

    public List<Vector3> Corners { get; } = [];

    public List<Face> Faces { get; private set; } = [];

    /// <summary>One for each vertex, as of the last <see cref="RefreshNormals"/>.</summary>
    public Vector3[] Normals { get; private set; } = [];

    public void RefreshNormals()
    {
        var normals = new Vector3[Corners.Count];
        Parallel.For(0, normals.Length, i => normals[i] = Normal(Corners[i], FineReach));
        Normals = normals;
    }

    /// <summary>
    /// Smooths slight bends in the normals, since a lamp's reflection in glossy paint would otherwise show the triangles. Real
    /// edges stay.
    /// </summary>
    /// <param name="reach">In metres.</param>
    public void SoftenNormals(float reach)
    {
        RefreshNormals();
        Parallel.For(0, Normals.Length, i =>
        {
            var broad = Normal(Corners[i], reach);
            var share = Maths.Smooth(Maths.InverseLerp(0.9f, 0.97f, Vector3.Dot(broad, Normals[i])));
            Normals[i] = Vector3.Normalize(Vector3.Lerp(Normals[i], broad, share));
        });
    }

    /// <summary>Lights a region like a single pane, without the soft edges with which the solid's surfaces meet there.</summary>
    /// <param name="surface">The surface in which the pane lies.</param>
    /// <param name="rim">Width of the transition at the region's border.</param>
    public void AlignNormals(Solid region, Solid surface, float rim) => Parallel.For(0, Normals.Length, i =>
    {
        var share = Maths.Smooth(Maths.InverseLerp(0, rim, -region(Corners[i])));
        if (share > 0) Normals[i] = Vector3.Normalize(Vector3.Lerp(Normals[i], Vector3.Normalize(Slope(surface, Corners[i])), share));
    });

    /// <summary>
    /// Lights a panel of a coarse shell as if it ended in sharp edges. Most vertices that are left lie in its soft edges, and their
    /// normals would show as pleats across it.
    /// </summary>
    /// <param name="surface">The surface in which the panel lies.</param>
    public void AlignPanel(Solid surface, Func<Finish, bool> over)
    {
        const float nearby = 0.12f;
        const float similar = 0.6f;
        var normals = new List<Vector3>(Normals);
        for (var i = 0; i < Faces.Count; i++)
        {
            var face = Faces[i];
            if (!over(face.Finish)) continue;
            var center = Center(face);
            var facing = Vector3.Normalize(Vector3.Cross(Corners[face.B] - Corners[face.A], Corners[face.C] - Corners[face.A]));
            if (MathF.Abs(surface(center)) < nearby && Vector3.Dot(facing, Vector3.Normalize(Slope(surface, center))) > similar)
                Faces[i] = new Face(Copy(face.A), Copy(face.B), Copy(face.C), face.Finish);
        }

        Normals = [.. normals];

        int Copy(int corner)
        {
            Corners.Add(Corners[corner]);
            normals.Add(Vector3.Normalize(Slope(surface, Corners[corner])));
            return Corners.Count - 1;
        }
    }

    /// <summary>Makes the triangles more even, and keeps them on the solid's surface.</summary>
    public void Relax(int passes)
    {
        for (var pass = 0; pass < passes; pass++)
        {
            var sums = new Vector3[Corners.Count];
            var counts = new int[Corners.Count];
            foreach (var face in Faces)
            {
                var (a, b, c) = (Corners[face.A], Corners[face.B], Corners[face.C]);
                sums[face.A] += b + c;
                sums[face.B] += c + a;
                sums[face.C] += a + b;
                counts[face.A] += 2;
                counts[face.B] += 2;
                counts[face.C] += 2;
            }

            for (var i = 0; i < sums.Length; i++)
            {
                if (counts[i] == 0) continue;
                var moved = Vector3.Lerp(Corners[i], sums[i] / counts[i], 0.5f);
                if (IsInMiddle(Corners[i])) moved.X = 0;
                Corners[i] = moved;
            }

            Project(0);
        }
    }

    /// <summary>A new shell with some of the faces.</summary>
    public Shell Part(Predicate<Face> wanted)
    {
        var part = new Shell(Solid, IsHalf);
        part.Corners.AddRange(Corners);
        part.Faces.AddRange(Faces.Where(face => wanted(face)));
        part.Normals = [.. Normals];
        part.Pressed.UnionWith(Pressed);
        return part;
    }

    public Vector3 Center(Face face) => (Corners[face.A] + Corners[face.B] + Corners[face.C]) / 3;

    private bool IsInMiddle(Vector3 corner) => IsHalf && corner.X < OnMiddle;

    /// <summary>Moves vertices back onto the surface, from the given index on.</summary>
    private void Project(int first)
    {
        Parallel.For(first, Corners.Count, i => Corners[i] = Projected(Corners[i]));
    }

    private Vector3 Projected(Vector3 corner)
    {
        const float longestStep = 0.05f;
        var inMiddle = IsInMiddle(corner);
        for (var i = 0; i < 4; i++)
        {
            var distance = Solid(corner);
            if (MathF.Abs(distance) < 2e-5f) break;
            var slope = Slope(Solid, corner);
            if (inMiddle) slope.X = 0;
            var steepness = slope.LengthSquared();
            if (steepness < 1e-4f) break;
            var step = slope * (distance / steepness);
            var length = step.Length();
            corner -= length > longestStep ? step * (longestStep / length) : step;
            if (inMiddle || (IsHalf && corner.X < 0)) corner.X = 0;
        }

        return corner;
    }

    private Vector3 Normal(Vector3 corner, float reach)
    {
        var slope = Slope(Solid, corner, reach);
        if (IsInMiddle(corner)) slope.X = 0;
        return Vector3.Normalize(slope + new Vector3(1e-9f));
    }

    /// <summary>The gradient of a solid's function.</summary>
    public static Vector3 Slope(Solid solid, Vector3 point, float reach = FineReach)
    {
        var (x, y, z) = (new Vector3(reach, 0, 0), new Vector3(0, reach, 0), new Vector3(0, 0, reach));
        return new Vector3(
            solid(point + x) - solid(point - x),
            solid(point + y) - solid(point - y),
            solid(point + z) - solid(point - z)) / (2 * reach);
    }
}
