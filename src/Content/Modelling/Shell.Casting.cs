/*
 * Samples the solid's function, which is negative inside, at the points of a grid and builds a
 * closed mesh where its sign changes. PlaceCorners puts one vertex into each crossed cell and
 * returns a table from cell to vertex, and ConnectCorners uses that table to join the four cells
 * around each crossed grid edge. Cast then moves the vertices onto the surface and turns the faces
 * outwards, in that order, since the facing is judged by normals at the final positions. The solid
 * should lie within the box, as the mesh stays open where the surface leaves it.
 */
namespace Duneshift.Content.Modelling;

/// <summary>
/// Makes the first triangles of a solid, from a grid of cells with one vertex in each cell that the surface crosses.
/// </summary>
internal sealed partial class Shell
{
    /// <summary>Finds the surface within a box. Cells may be longer along an axis with little curvature.</summary>
    public static Shell Cast(Solid solid, Vector3 from, Vector3 to, Vector3 cell, Finish finish, bool isHalf = false)
    {
        // The first cells of a half shell are centred on the middle, so that their vertices can be moved onto it.
        if (isHalf) from.X = -cell.X / 2;
        var grid = new Grid(solid, from, to, cell);
        var shell = new Shell(solid, isHalf);
        var corners = shell.PlaceCorners(grid, from, cell);
        shell.ConnectCorners(grid, corners, finish);
        shell.Project(0);
        shell.FaceOutwards();
        return shell;
    }

    private int[] PlaceCorners(Grid grid, Vector3 from, Vector3 cell)
    {
        // The table is as large as the grid of points, so Grid.Index serves for cells too; a cell
        // goes by its lowest point. -1 marks a cell without a vertex.
        var numbers = new int[grid.Values.Length];
        Array.Fill(numbers, -1);
        Span<float> ends = stackalloc float[8];
        for (var z = 0; z < grid.Depth - 1; z++)
        for (var y = 0; y < grid.Height - 1; y++)
        for (var x = 0; x < grid.Width - 1; x++)
        {
            var inside = 0;
            for (var i = 0; i < 8; i++)
            {
                // The bits of i are the steps along x, y and z: i = 6 is the end at (0, 1, 1).
                ends[i] = grid.Values[grid.Index(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2))];
                if (ends[i] < 0) inside++;
            }

            // Such a cell isn't crossed. This also keeps MeanCrossing from dividing by a count of
            // zero, since mixed signs mean at least one crossed edge.
            if (inside is 0 or 8) continue;
            var corner = from + (new Vector3(x, y, z) + MeanCrossing(ends)) * cell;
            if (IsHalf && x == 0) corner.X = 0;
            numbers[grid.Index(x, y, z)] = Corners.Count;
            Corners.Add(corner);
        }

        return numbers;
    }

    /// <summary>The mean of the points at which the surface crosses the edges of a cell.</summary>
    private static Vector3 MeanCrossing(ReadOnlySpan<float> ends)
    {
        var sum = Vector3.Zero;
        var count = 0;
        for (var i = 0; i < 8; i++)
        for (var axis = 0; axis < 3; axis++)
        {
            // Sets the bit of the axis. If it was set already, the edge was seen from its other
            // end, so the twelve edges are each taken once.
            var other = i | 1 << axis;
            if (other == i || ends[i] < 0 == ends[other] < 0) continue;
            var crossing = new Vector3(i & 1, i >> 1 & 1, i >> 2);
            // Where a straight line between the two values reaches zero: for -1 and 3 that is -1 /
            // -4 = 0.25 of the edge.
            crossing[axis] += ends[i] / (ends[i] - ends[other]);
            sum += crossing;
            count++;
        }

        return sum / count;
    }

    private void ConnectCorners(Grid grid, int[] corners, Finish finish)
    {
        // A half shell skips x = 0, because the vertices around those edges were all moved onto
        // the middle and would form a wall there.
        for (var z = 0; z < grid.Depth - 1; z++)
        for (var y = 0; y < grid.Height - 1; y++)
        for (var x = IsHalf ? 1 : 0; x < grid.Width - 1; x++)
        {
            var inside = grid.Values[grid.Index(x, y, z)] < 0;
            // The four cells around an edge along x differ in y and z, so both need a lower
            // neighbour. They are named in a ring, which Connect relies on to split the quad.
            if (y > 0 && z > 0 && inside != grid.Values[grid.Index(x + 1, y, z)] < 0)
                Connect(grid.Index(x, y - 1, z - 1), grid.Index(x, y, z - 1), grid.Index(x, y, z), grid.Index(x, y - 1, z));
            if (x > 0 && z > 0 && inside != grid.Values[grid.Index(x, y + 1, z)] < 0)
                Connect(grid.Index(x - 1, y, z - 1), grid.Index(x, y, z - 1), grid.Index(x, y, z), grid.Index(x - 1, y, z));
            if (x > 0 && y > 0 && inside != grid.Values[grid.Index(x, y, z + 1)] < 0)
                Connect(grid.Index(x - 1, y - 1, z), grid.Index(x, y - 1, z), grid.Index(x, y, z), grid.Index(x - 1, y, z));
        }

        void Connect(int i, int j, int k, int l)
        {
            var (a, b, c, d) = (corners[i], corners[j], corners[k], corners[l]);
            if (a < 0 || b < 0 || c < 0 || d < 0) return;
            // Splits the quad along its shorter diagonal, which gives less pointed triangles. The
            // winding is left to FaceOutwards.
            if (Length(a, c) < Length(b, d))
            {
                Faces.Add(new Face(a, b, c, finish));
                Faces.Add(new Face(a, c, d, finish));
            }
            else
            {
                Faces.Add(new Face(a, b, d, finish));
                Faces.Add(new Face(b, c, d, finish));
            }
        }
    }

    private void FaceOutwards()
    {
        // The shell has no normals yet. They follow the slope of the function, which rises
        // outwards.
        RefreshNormals();
        for (var i = 0; i < Faces.Count; i++)
        {
            var face = Faces[i];
            var facing = Vector3.Cross(Corners[face.B] - Corners[face.A], Corners[face.C] - Corners[face.A]);
            if (Vector3.Dot(facing, Normals[face.A] + Normals[face.B] + Normals[face.C]) < 0)
                Faces[i] = face with { B = face.C, C = face.B };
        }
    }

    private sealed class Grid
    {
        public Grid(Solid solid, Vector3 from, Vector3 to, Vector3 cell)
        {
            // The sizes count points, one more than cells: 2.5 cells are rounded up to 3 and need
            // 4 points, so the grid reaches the end of the box or passes it.
            var count = (to - from) / cell;
            Width = (int)MathF.Ceiling(count.X) + 1;
            Height = (int)MathF.Ceiling(count.Y) + 1;
            Depth = (int)MathF.Ceiling(count.Z) + 1;
            Values = new float[Width * Height * Depth];
            // Each task writes only its own layer of z. The solid is called from several threads
            // at once and must allow that.
            Parallel.For(0, Depth, z =>
            {
                for (var y = 0; y < Height; y++)
                for (var x = 0; x < Width; x++)
                    Values[Index(x, y, z)] = solid(from + new Vector3(x, y, z) * cell);
            });
        }

        public int Width { get; }

        public int Height { get; }

        public int Depth { get; }

        public float[] Values { get; }

        /// <summary>
        /// x runs fastest: with Width 4 and Height 3, the point (1, 2, 1) is at (3 + 2) * 4 + 1 =
        /// 21.
        /// </summary>
        public int Index(int x, int y, int z) => (z * Height + y) * Width + x;
    }
}
