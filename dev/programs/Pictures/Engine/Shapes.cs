/*
 * Generates meshes from a few measurements. Box, Wheels and Ball all describe their form as
 * sections for Hull, which joins rings of points into a closed body and passes it to Faceted for
 * the normals. Screen alone writes its four corners directly. Sections must be given with rising
 * z, since the winding of the triangles, and with it the side the normals point to, depends on
 * that order.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Pictures;

/// <summary>Plain shapes for pictures that show the engine and not the game's content.</summary>
internal static class Shapes
{
    /// <summary>
    /// The points in each ring. The index sums in Hull rely on all rings having this many.
    /// </summary>
    private const int Corners = 24;

    /// <summary>A box that stands on the ground.</summary>
    public static Mesh Box(float width, float height, float length) =>
        Hull(1, 0, (-length / 2, width, 0, height), (length / 2, width, 0, height));

    /// <summary>A body made of rounded sections along z, each with its width, floor and top, closed at both ends.</summary>
    /// <param name="roundness">0 for hard corners, 1 for round ones.</param>
    public static Mesh Hull(float hardness, float roundness, params (float Z, float Width, float Floor, float Top)[] sections)
    {
        var positions = new List<Vector3>();
        var indices = new List<uint>();
        foreach (var (z, width, floor, top) in sections)
        {
            for (var i = 0; i < Corners; i++)
            {
                // The half step keeps the points off the axes, where a sine or cosine would be
                // zero.
                var angle = (i + 0.5f) * MathF.Tau / Corners;
                // An exponent below 1 pushes points out towards the corners of the section. At
                // 37.5 degrees the cosine 0.79 becomes 0.97 with 0.12, but 0.89 with 0.5.
                var exponent = float.Lerp(0.12f, 0.5f, roundness) / hardness;
                // The power is taken of the absolute value and the sign put back, because a
                // negative base with a fractional exponent gives NaN.
                var x = MathF.CopySign(MathF.Pow(MathF.Abs(MathF.Cos(angle)), exponent), MathF.Cos(angle));
                var y = MathF.CopySign(MathF.Pow(MathF.Abs(MathF.Sin(angle)), exponent), MathF.Sin(angle));
                positions.Add(new Vector3(x * width / 2, (floor + top) / 2 + y * (top - floor) / 2, z));
            }
        }

        for (var ring = 0; ring < sections.Length - 1; ring++)
        {
            for (var i = 0; i < Corners; i++)
            {
                // One wall panel of two triangles between this ring and the next. The remainder
                // joins the last corner, 23, to corner 0.
                var (a, b) = ((uint)(ring * Corners + i), (uint)(ring * Corners + (i + 1) % Corners));
                indices.AddRange([a, b, b + Corners, a, b + Corners, a + Corners]);
            }
        }

        var last = (uint)((sections.Length - 1) * Corners);
        // Closes both ends with fans around their first corner. The two fans wind in opposite
        // directions, so that both face outwards.
        for (uint i = 1; i < Corners - 1; i++) indices.AddRange([0, i + 1, i, last, last + i, last + i + 1]);
        return Faceted(positions, indices);
    }

    /// <summary>A flat picture that faces back along z.</summary>
    public static Mesh Screen(float width, float height) => new()
    {
        Positions =
        [
            new(-width / 2, -height / 2, 0), new(-width / 2, height / 2, 0), new(width / 2, height / 2, 0),
            new(width / 2, -height / 2, 0),
        ],
        Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 4)],
        TextureCoordinates = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
        Indices = [0, 1, 2, 0, 2, 3],
        Parts = [new MeshPart(0, 6)],
    };

    /// <summary>An axle: two round wheels across the car.</summary>
    public static Mesh Wheels(float radius, float track, float width)
    {
        // The rim is built along z around the origin, and Turn then rotates it a quarter about y
        // so that its axis lies across the car.
        var rim = Hull(1, 1, (-width / 2, radius * 2, -radius, radius), (width / 2, radius * 2, -radius, radius));
        Vector3[] Turn(Vector3[] points, float x) => [.. points.Select(p => new Vector3(p.Z + x, p.Y, -p.X))];
        var count = (uint)rim.Positions.Length;
        // The track is measured over the outer faces: 1.72 with a width of 0.24 puts the middles
        // at 0.74 and the outer faces at 0.86.
        var side = (track - width) / 2;
        return new Mesh
        {
            Positions = [.. Turn(rim.Positions, -side), .. Turn(rim.Positions, side)],
            Normals = [.. Turn(rim.Normals, 0), .. Turn(rim.Normals, 0)],
            Indices = [.. rim.Indices, .. rim.Indices.Select(i => i + count)],
            Parts = [new MeshPart(0, rim.Indices.Length * 2)],
        };
    }

    /// <summary>
    /// The centre is at the given height, not the underside.
    /// </summary>
    public static Mesh Ball(float radius, float height)
    {
        var rings = Enumerable.Range(0, 9).Select(i =>
        {
            // The factor 0.98 stops the end rings at about 88 degrees. At 90 they would shrink to
            // a point, and triangles without area have no normal.
            var angle = (i / 8f - 0.5f) * MathF.PI * 0.98f;
            var size = MathF.Cos(angle) * radius;
            return (MathF.Sin(angle) * radius, size * 2, height - size, height + size);
        });
        return Hull(1, 1, [.. rings]);
    }

    /// <summary>Gives every triangle corner a normal that is shared where faces meet gently.</summary>
    private static Mesh Faceted(List<Vector3> positions, List<uint> indices)
    {
        var faces = new Vector3[indices.Count / 3];
        // Lists the faces at each point by its index, so only triangles that share an index can
        // share a normal.
        var sums = new Dictionary<uint, List<Vector3>>();
        for (var i = 0; i < indices.Count; i += 3)
        {
            var (a, b, c) = (positions[(int)indices[i]], positions[(int)indices[i + 1]], positions[(int)indices[i + 2]]);
            // The cross product keeps its length, which is twice the triangle's area, so larger
            // faces weigh more in the sum.
            faces[i / 3] = Vector3.Cross(b - a, c - a);
            for (var k = 0; k < 3; k++)
            {
                if (!sums.TryGetValue(indices[i + k], out var list)) sums[indices[i + k]] = list = [];
                list.Add(faces[i / 3]);
            }
        }

        var normals = new Vector3[indices.Count];
        for (var i = 0; i < indices.Count; i++)
        {
            var own = Vector3.Normalize(faces[i / 3]);
            // Adds up the faces at this point that lie within about 37 degrees of the corner's
            // own, which 0.8 is the cosine of. Sharper edges stay hard.
            var sum = Vector3.Zero;
            foreach (var face in sums[indices[i]])
                if (Vector3.Dot(Vector3.Normalize(face), own) > 0.8f) sum += face;
            normals[i] = Vector3.Normalize(sum);
        }

        // Points are repeated for each triangle corner, because one point may need different
        // normals. The indices then simply count up.
        return new Mesh
        {
            Positions = [.. indices.Select(i => positions[(int)i])],
            Normals = normals,
            Indices = [.. Enumerable.Range(0, indices.Count).Select(i => (uint)i)],
            Parts = [new MeshPart(0, indices.Count)],
        };
    }
}
