/*
 * Answers ray queries against a fixed set of triangles. The constructor splits the set again and
 * again: Measure finds the bounds of a range, Divide reorders m_Triangles within it, and each box
 * then refers to a range of that array or to two inner boxes. Find walks the finished boxes with a
 * small stack, using IsMet to discard boxes and Meets to test triangles. Queries change no fields,
 * so they can run in parallel once the tree is built.
 */
using System.Runtime.CompilerServices;

namespace Duneshift.Content.Rooms;

/// <summary>Finds the triangle that a ray hits, with a tree of bounding boxes, so that few triangles have to be tested.</summary>
internal sealed class RayTree
{
    private const int MostInBox = 4;
    private const int Slices = 12;

    /// <summary>
    /// The caller's array itself, not a copy. It must not change afterwards, since the boxes
    /// wouldn't fit the triangles any more.
    /// </summary>
    private readonly Vector3[] m_Corners;
    /// <summary>
    /// Triangle numbers, ordered so that the triangles of a box are next to each other. Find
    /// returns these numbers, not positions in this array.
    /// </summary>
    private readonly int[] m_Triangles;
    private readonly List<Box> m_Growing = [new Box()];
    private readonly Box[] m_Boxes;

    /// <param name="corners">Three for each triangle.</param>
    public RayTree(Vector3[] corners)
    {
        m_Corners = corners;
        m_Triangles = [.. Enumerable.Range(0, corners.Length / 3)];
        var open = new Stack<(int Box, int First, int Count)>([(0, 0, m_Triangles.Length)]);
        while (open.TryPop(out var next))
        {
            var (bounds, centers) = Measure(next.First, next.Count);
            // 0 stands for "not divided", either because the range is small or because Divide
            // found no useful split. The box then keeps its triangles.
            var left = next.Count > MostInBox ? Divide(next.First, next.Count, centers) : 0;
            if (left == 0)
            {
                m_Growing[next.Box] = new Box(bounds.Min, bounds.Max, next.First, next.Count);
                continue;
            }

            // Both halves get neighbouring places, so the parent only has to store the first. Its
            // count of 0 marks it as an inner box.
            var inner = m_Growing.Count;
            m_Growing[next.Box] = new Box(bounds.Min, bounds.Max, inner, 0);
            m_Growing.Add(default);
            m_Growing.Add(default);
            open.Push((inner, next.First, left));
            open.Push((inner + 1, next.First + left, next.Count - left));
        }

        m_Boxes = [.. m_Growing];
    }

    /// <summary>
    /// Stops at the first hit found, which needn't be the nearest, and is therefore cheaper than a
    /// full search.
    /// </summary>
    public bool IsBlocked(Vector3 from, Vector3 way, float length) => Find(from, way, ref length, out _, any: true) >= 0;

    /// <summary>The nearest triangle that a ray hits, or -1.</summary>
    /// <param name="length">The greatest distance to search; then the distance of the triangle.</param>
    /// <param name="place">The weights of the triangle's second and third corner at the hit point.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public int Find(Vector3 from, Vector3 way, ref float length, out Vector2 place, bool any = false)
    {
        place = default;
        var best = -1;
        // Components close to zero are replaced by a tiny number, since dividing by zero could
        // lead to NaN in the box test.
        var inverse = Vector3.One / Vector3.ConditionalSelect(Vector3.LessThan(Vector3.Abs(way), new Vector3(1e-9f)), new Vector3(1e-9f), way);
        // An inner box takes one entry and adds two, so the stack grows by one at each level. 64
        // entries are enough for 63 levels of inner boxes.
        Span<int> open = stackalloc int[64];
        var count = 1;
        open[0] = 0;
        while (count > 0)
        {
            ref readonly var box = ref m_Boxes[open[--count]];
            // The length shrinks with each hit, so boxes that begin behind the best hit so far
            // drop out here.
            if (!box.IsMet(from, inverse, length)) continue;
            if (box.Count == 0)
            {
                // The nearer half first: a hit there often makes the other unnecessary.
                ref readonly var first = ref m_Boxes[box.First];
                ref readonly var second = ref m_Boxes[box.First + 1];
                // Compares the doubled centers of both boxes along the ray. The nearer box is
                // pushed last, because the last entry is taken first.
                var isSecondNearer = Vector3.Dot(first.Min + first.Max - second.Min - second.Max, way) > 0;
                open[count++] = isSecondNearer ? box.First : box.First + 1;
                open[count++] = isSecondNearer ? box.First + 1 : box.First;
                continue;
            }

            for (var i = box.First; i < box.First + box.Count; i++)
            {
                if (!Meets(m_Triangles[i], from, way, ref length, ref place)) continue;
                best = m_Triangles[i];
                if (any) return best;
            }
        }

        return best;
    }

    /// <summary>
    /// Solves for the hit point as a + u * b + v * c, where b and c are edges from the first
    /// corner. It lies in the triangle if u and v aren't negative and their sum is at most 1.
    /// Triangles are hit from both sides. Length and place change only on success, so a miss keeps
    /// the earlier hit.
    /// </summary>
    private bool Meets(int triangle, Vector3 from, Vector3 way, ref float length, ref Vector2 place)
    {
        var a = m_Corners[triangle * 3];
        var (b, c) = (m_Corners[triangle * 3 + 1] - a, m_Corners[triangle * 3 + 2] - a);
        var across = Vector3.Cross(way, c);
        var steepness = Vector3.Dot(b, across);
        // The ray runs parallel to the triangle, or the triangle has no area; dividing would give
        // useless numbers.
        if (MathF.Abs(steepness) < 1e-12f) return false;
        var start = from - a;
        var u = Vector3.Dot(start, across) / steepness;
        if (u is < 0 or > 1) return false;
        var up = Vector3.Cross(start, b);
        var v = Vector3.Dot(way, up) / steepness;
        if (v < 0 || u + v > 1) return false;
        var distance = Vector3.Dot(c, up) / steepness;
        // Skips hits right at the start of the ray and those not nearer than the best one.
        if (distance < 1e-4f || distance >= length) return false;
        (length, place) = (distance, new Vector2(u, v));
        return true;
    }

    private Vector3 Center(int triangle) =>
        (m_Corners[triangle * 3] + m_Corners[triangle * 3 + 1] + m_Corners[triangle * 3 + 2]) / 3;

    private (Engine.Drawing.Bounds Bounds, Engine.Drawing.Bounds Centers) Measure(int first, int count)
    {
        var (bounds, centers) = (Engine.Drawing.Bounds.Empty, Engine.Drawing.Bounds.Empty);
        foreach (var triangle in m_Triangles.AsSpan(first, count))
        {
            bounds = bounds.With(m_Corners[triangle * 3]).With(m_Corners[triangle * 3 + 1]).With(m_Corners[triangle * 3 + 2]);
            centers = centers.With(Center(triangle));
        }

        // Grown a little so that flat walls, whose boxes have no thickness, aren't missed through
        // rounding. The centers stay exact, since they only guide the split.
        return (bounds.Grow(1e-5f), centers);
    }

    /// <summary>
    /// Sorts triangles to both sides of the split with the smallest boxes, and returns how many are on its left.
    /// </summary>
    private int Divide(int first, int count, Engine.Drawing.Bounds centers)
    {
        var (best, bestAxis, bestCut) = (float.MaxValue, -1, 0f);
        for (var axis = 0; axis < 3; axis++)
        {
            var (from, size) = (centers.Min[axis], centers.Size[axis]);
            // The centers are practically at one place along this axis, so no cut could part them.
            if (size < 1e-5f) continue;
            var slices = new (int Count, Engine.Drawing.Bounds Bounds)[Slices];
            Array.Fill(slices, (0, Engine.Drawing.Bounds.Empty));
            foreach (var triangle in m_Triangles.AsSpan(first, count))
            {
                // The greatest center would land in slice 12, one too many, and is put into the
                // last. With centers from 0 to 6, a center at 3 goes to slice 6.
                ref var slice = ref slices[Math.Min(Slices - 1, (int)((Center(triangle)[axis] - from) / size * Slices))];
                slice = (slice.Count + 1, slice.Bounds
                    .With(m_Corners[triangle * 3]).With(m_Corners[triangle * 3 + 1]).With(m_Corners[triangle * 3 + 2]));
            }

            for (var cut = 1; cut < Slices; cut++)
            {
                // Tries the 11 borders between slices instead of each triangle, which keeps
                // building fast.
                var cost = Cost(slices.AsSpan(0, cut)) + Cost(slices.AsSpan(cut));
                if (cost < best) (best, bestAxis, bestCut) = (cost, axis, from + size * cut / Slices);
            }
        }

        if (bestAxis < 0) return 0;
        // Triangles before this index are left of the cut. Each further one found is swapped to
        // it, and the order within the halves doesn't matter.
        var left = first;
        for (var i = first; i < first + count; i++)
        {
            if (Center(m_Triangles[i])[bestAxis] >= bestCut) continue;
            (m_Triangles[left], m_Triangles[i]) = (m_Triangles[i], m_Triangles[left]);
            left++;
        }

        // If one side is empty, 0 is returned, since dividing the same range again would never
        // end.
        return left - first == count ? 0 : left - first;
    }

    /// <summary>
    /// The number of triangles times half the surface of their common box, as larger boxes are hit
    /// by more rays. Ten triangles in a box of 1 by 2 by 3 cost 10 * (2 + 6 + 3) = 110. Empty
    /// slices are left out of the bounds.
    /// </summary>
    private static float Cost(ReadOnlySpan<(int Count, Engine.Drawing.Bounds Bounds)> slices)
    {
        var (count, bounds) = (0, Engine.Drawing.Bounds.Empty);
        foreach (var slice in slices)
        {
            count += slice.Count;
            if (slice.Count > 0) bounds = bounds.With(slice.Bounds.Min).With(slice.Bounds.Max);
        }

        if (count == 0) return 0;
        var size = bounds.Size;
        return count * (size.X * size.Y + size.Y * size.Z + size.Z * size.X);
    }

    /// <param name="First">The first of its triangles, or the first of two inner boxes if it has none.</param>
    private readonly record struct Box(Vector3 Min, Vector3 Max, int First, int Count)
    {
        /// <summary>
        /// The ray is inside the box where its spans between the three pairs of planes overlap.
        /// Starting at 0 rejects boxes behind the ray and accepts those that contain its start.
        /// </summary>
        public bool IsMet(Vector3 from, Vector3 inverse, float length)
        {
            var (a, b) = ((Min - from) * inverse, (Max - from) * inverse);
            var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
            var entry = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
            var exit = MathF.Min(MathF.Min(far.X, far.Y), far.Z);
            return entry <= exit && entry <= length;
        }
    }
}
