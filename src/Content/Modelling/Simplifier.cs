/*
 * Thins a shell by merging one vertex at a time into a neighbour, cheapest merge first. The
 * constructor lists the faces around each vertex and sums the planes that price a move: those of
 * the faces, then walls along the borders. Run queues steps by Cost, tests each with CanMerge when
 * its turn comes, and lets Merge hand faces, samples and errors to the target. m_Faces is the
 * shell's own list, so merges rewrite the shell in place; removed faces are only marked in m_Gone
 * until the end, which keeps the numbers in m_FacesAt valid.
 */
namespace Duneshift.Content.Modelling;

/// <summary>
/// Removes triangles where the surface is flattest. Vertices keep their positions and normals, and the borders between finishes
/// keep their lines.
/// </summary>
internal sealed class Simplifier
{
    private const int MostSamples = 8;

    /// <summary>The weight of a narrow line's borders relative to others: small shifts already make its width uneven.</summary>
    private const float LineWeight = 10;

    private readonly Shell m_Shell;
    private readonly List<Face> m_Faces;
    private readonly bool[] m_Gone;
    private readonly Quadric[] m_Errors;
    private readonly List<int>[] m_FacesAt;
    private readonly int[] m_Versions;
    private readonly byte[] m_Borders;
    private readonly HashSet<long> m_BorderEdges = [];
    private readonly float m_BendPenalty;
    private readonly float m_BorderWeight;
    private readonly Finish? m_Line;

    /// <summary>Some of the original vertices that each vertex stands for, with the area of surface around them.</summary>
    private readonly List<(int Vertex, float Area)>[] m_Merged;

    private Simplifier(Shell shell, float bendPenalty, float borderWeight, Finish? line)
    {
        (m_Shell, m_Faces, m_BendPenalty, m_BorderWeight, m_Line) = (shell, shell.Faces, bendPenalty, borderWeight, line);
        if (shell.Normals.Length != shell.Corners.Count) shell.RefreshNormals();
        m_Gone = new bool[m_Faces.Count];
        m_Errors = new Quadric[shell.Corners.Count];
        m_Versions = new int[shell.Corners.Count];
        m_Borders = new byte[shell.Corners.Count];
        m_FacesAt = new List<int>[shell.Corners.Count];
        for (var i = 0; i < m_FacesAt.Length; i++) m_FacesAt[i] = [];
        MeasureFaces();
        // AreaAround reads m_FacesAt, so this has to wait for MeasureFaces. At first each vertex
        // stands only for itself.
        m_Merged = [.. m_FacesAt.Select((_, i) => new List<(int, float)> { (i, AreaAround(i)) })];
        MeasureBorders();
    }

    /// <summary>Reduces a shell to a number of triangles, or as far as its borders allow.</summary>
    /// <param name="bendPenalty">The weight of a changed highlight relative to a dent of the same size.</param>
    /// <param name="borderWeight">The weight of a shifted border between finishes.</param>
    /// <param name="line">The finish of narrow lines.</param>
    public static void Reduce(Shell shell, int faces, float bendPenalty = 0.02f, float borderWeight = 30, Finish? line = null) =>
        new Simplifier(shell, bendPenalty, borderWeight, line).Run(faces);

    private void Run(int wanted)
    {
        var queue = new PriorityQueue<(int From, int To, int Versions), float>();
        for (var i = 0; i < m_Faces.Count; i++) Enqueue(m_Faces[i]);
        var left = m_Faces.Count;
        while (left > wanted && queue.TryDequeue(out var step, out _))
        {
            var (from, to, versions) = step;
            // Versions only grow, so an equal sum means that neither end has changed since the
            // step was priced. CanMerge is asked this late because merges nearby may have reshaped
            // the triangles meanwhile. A refused step is gone unless a later merge offers it
            // again.
            if (versions != m_Versions[from] + m_Versions[to] || !CanMerge(from, to)) continue;
            left -= Merge(from, to);
            foreach (var number in m_FacesAt[to]) Enqueue(m_Faces[number]);
        }

        var kept = 0;
        // The predicate ignores its argument and counts for itself, so Remove must ask about each
        // face once, in list order.
        m_Shell.Remove(_ => m_Gone[kept++]);

        void Enqueue(Face face)
        {
            Offer(face.A, face.B);
            Offer(face.B, face.C);
            Offer(face.C, face.A);
        }

        void Offer(int a, int b)
        {
            var versions = m_Versions[a] + m_Versions[b];
            if (MayMove(a, b)) queue.Enqueue((a, b, versions), Cost(a, b));
            if (MayMove(b, a)) queue.Enqueue((b, a, versions), Cost(b, a));
        }
    }

    private void MeasureFaces()
    {
        for (var i = 0; i < m_Faces.Count; i++)
        {
            var face = m_Faces[i];
            var (a, b, c) = (m_Shell.Corners[face.A], m_Shell.Corners[face.B], m_Shell.Corners[face.C]);
            var facing = Vector3.Cross(b - a, c - a);
            var area = facing.Length();
            foreach (var corner in (ReadOnlySpan<int>)[face.A, face.B, face.C]) m_FacesAt[corner].Add(i);
            // A face without area has no direction and adds no plane, but it stays listed in
            // m_FacesAt so that merges still update or remove it.
            if (area < 1e-12f) continue;
            var plane = Quadric.OfPlane(facing / area, a, area);
            foreach (var corner in (ReadOnlySpan<int>)[face.A, face.B, face.C]) m_Errors[corner] += plane;
        }
    }

    private float AreaAround(int corner) => m_FacesAt[corner].Sum(number =>
    {
        var face = m_Faces[number];
        var (a, b, c) = (m_Shell.Corners[face.A], m_Shell.Corners[face.B], m_Shell.Corners[face.C]);
        // Half the product's length is the triangle's area, and each corner takes a third of it: a
        // right angle with legs of 3 and 4 gives 12 / 6 = 2.
        return Vector3.Cross(b - a, c - a).Length() / 6;
    });

    /// <summary>Finds the lines where the finish changes or the surface ends. Vertices there may only move along them.</summary>
    private void MeasureBorders()
    {
        var owners = new Dictionary<long, (Finish Finish, int Face, bool IsBorder, bool IsLine)>();
        for (var i = 0; i < m_Faces.Count; i++)
        {
            var face = m_Faces[i];
            var isLine = face.Finish == m_Line;
            // An edge met once ends the surface and counts as a border. When a second face shares
            // it, it stays one only if the finishes differ. A line's finish on either side makes
            // it the border of a line.
            foreach (var edge in (ReadOnlySpan<long>)[Edge(face.A, face.B), Edge(face.B, face.C), Edge(face.C, face.A)])
                owners[edge] = owners.TryGetValue(edge, out var other)
                    ? (face.Finish, i, other.Finish != face.Finish, isLine || other.IsLine)
                    : (face.Finish, i, true, isLine);
        }

        foreach (var (edge, owner) in owners)
        {
            if (!owner.IsBorder) continue;
            m_BorderEdges.Add(edge);
            var (a, b) = ((int)(edge >> 32), (int)(edge & uint.MaxValue));
            m_Borders[a] = (byte)Math.Min(m_Borders[a] + 1, 9);
            m_Borders[b] = (byte)Math.Min(m_Borders[b] + 1, 9);
            var face = m_Faces[owner.Face];
            var along = m_Shell.Corners[b] - m_Shell.Corners[a];
            var facing = Vector3.Cross(
                m_Shell.Corners[face.B] - m_Shell.Corners[face.A], m_Shell.Corners[face.C] - m_Shell.Corners[face.A]);
            // The normal of a plane through the edge, upright on the face, so that moving sideways
            // adds error while moving along the border doesn't.
            var wall = Vector3.Cross(along, facing);
            if (wall.LengthSquared() < 1e-18f) continue;
            // Squared length grows like an area, as the weights of the faces do. With the default
            // of 30, an edge of length 2 weighs 120, or 1200 beside a narrow line.
            var weight = along.LengthSquared() * m_BorderWeight * (owner.IsLine ? LineWeight : 1);
            var plane = Quadric.OfPlane(Vector3.Normalize(wall), m_Shell.Corners[a], weight);
            m_Errors[a] += plane;
            m_Errors[b] += plane;
        }
    }

    /// <summary>
    /// A vertex off the borders may go to any neighbour. One with two border edges lies within a
    /// border and may follow either of them. With another number it is an end or a junction and
    /// stays, though others may merge into it.
    /// </summary>
    private bool MayMove(int from, int to) =>
        m_Borders[from] == 0 || (m_Borders[from] == 2 && m_BorderEdges.Contains(Edge(from, to)));

    private float Cost(int from, int to)
    {
        var way = Vector3.DistanceSquared(m_Shell.Corners[from], m_Shell.Corners[to]);
        // The kept vertex doesn't move, so the joint error is taken at its position. The last term
        // breaks ties: on flat ground, where the others are near zero, short edges go first.
        return (float)(m_Errors[from] + m_Errors[to]).At(m_Shell.Corners[to]) + Bend(from, to) * m_BendPenalty + way * 1e-9f;
    }

    /// <summary>
    /// How much a merge would bend highlights: the difference between the normals of the original vertices and those that are
    /// drawn in their places, which are interpolated over the remaining triangles.
    /// </summary>
    private float Bend(int from, int to)
    {
        var bend = 0f;
        foreach (var (original, area) in m_Merged[from])
        {
            var (nearest, drawn) = (float.MinValue, m_Shell.Normals[to]);
            foreach (var number in m_FacesAt[from])
            {
                var face = m_Faces[number];
                if (face.A == to || face.B == to || face.C == to) continue;
                var (a, b, c) = (face.A == from ? to : face.A, face.B == from ? to : face.B, face.C == from ? to : face.C);
                var shares = Shares(m_Shell.Corners[original], m_Shell.Corners[a], m_Shell.Corners[b], m_Shell.Corners[c]);
                // The smallest share is negative outside a triangle, so its largest value picks
                // the triangle that holds the vertex or comes closest. Slivers return
                // float.MinValue and never pass the comparison.
                var inside = MathF.Min(shares.X, MathF.Min(shares.Y, shares.Z));
                if (inside <= nearest) continue;
                shares = Vector3.Max(shares, Vector3.Zero);
                nearest = inside;
                drawn = m_Shell.Normals[a] * shares.X + m_Shell.Normals[b] * shares.Y + m_Shell.Normals[c] * shares.Z;
                if (inside >= 0) break;
            }

            // Equal normals add nothing, a turn of 60 degrees half of the area and one of 90
            // degrees all of it.
            bend += area * (1 - Vector3.Dot(Vector3.Normalize(drawn), m_Shell.Normals[original]));
        }

        return bend;
    }

    /// <summary>The shares of a triangle's corners in the point of its plane that is nearest to a given one.</summary>
    private static Vector3 Shares(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var facing = Vector3.Cross(b - a, c - a);
        var size = facing.LengthSquared();
        if (size < 1e-18f) return new Vector3(float.MinValue);
        // A point at b gives the shares (0, 1, 0), the middle a third each. A share turns negative
        // beyond the side opposite its corner.
        var ofB = Vector3.Dot(Vector3.Cross(point - a, c - a), facing) / size;
        var ofC = Vector3.Dot(Vector3.Cross(b - a, point - a), facing) / size;
        return new Vector3(1 - ofB - ofC, ofB, ofC);
    }

    /// <summary>False if a triangle would flip or become a needle, or if the surface would fold onto itself.</summary>
    private bool CanMerge(int from, int to)
    {
        var target = m_Shell.Corners[to];
        var shared = 0;
        foreach (var number in m_FacesAt[from])
        {
            var face = m_Faces[number];
            if (face.A == to || face.B == to || face.C == to)
            {
                shared++;
                continue;
            }

            var (a, b, c) = (m_Shell.Corners[face.A], m_Shell.Corners[face.B], m_Shell.Corners[face.C]);
            var old = Vector3.Cross(b - a, c - a);
            if (face.A == from) a = target;
            else if (face.B == from) b = target;
            else c = target;
            var now = Vector3.Cross(b - a, c - a);
            // 0.3 is the cosine of about 73 degrees: a triangle may not turn further than that,
            // nor shrink to almost no area.
            if (Vector3.Dot(old, now) < 0.3f * old.Length() * now.Length() || now.LengthSquared() < 1e-14f) return false;
        }

        // Each triangle on the edge accounts for one common neighbour. One more, such as a third
        // where two triangles meet, would leave sheets of the surface lying on each other.
        return CommonNeighbours(from, to) <= shared;
    }

    private int CommonNeighbours(int a, int b)
    {
        var around = new HashSet<int>();
        foreach (var number in m_FacesAt[a]) AddAll(m_Faces[number], around);
        var both = new HashSet<int>();
        foreach (var number in m_FacesAt[b]) AddAll(m_Faces[number], both);
        both.IntersectWith(around);
        both.Remove(a);
        both.Remove(b);
        return both.Count;

        static void AddAll(Face face, HashSet<int> corners)
        {
            corners.Add(face.A);
            corners.Add(face.B);
            corners.Add(face.C);
        }
    }

    /// <summary>Merges one vertex into another and returns how many triangles that removed.</summary>
    private int Merge(int from, int to)
    {
        var removed = 0;
        foreach (var number in m_FacesAt[from])
        {
            var face = m_Faces[number];
            if (face.A == to || face.B == to || face.C == to)
            {
                m_Gone[number] = true;
                removed++;
                // The list of from is being walked and can't change here; it is replaced after the
                // loop.
                foreach (var corner in (ReadOnlySpan<int>)[face.A, face.B, face.C])
                    if (corner != from) m_FacesAt[corner].Remove(number);
                continue;
            }

            MoveBorder(face, from, to);
            m_Faces[number] = new Face(
                face.A == from ? to : face.A, face.B == from ? to : face.B, face.C == from ? to : face.C, face.Finish);
            m_FacesAt[to].Add(number);
        }

        m_FacesAt[from] = [];
        KeepSamples(m_Merged[from], m_Merged[to]);
        m_Errors[to] += m_Errors[from];
        m_Versions[from]++;
        m_Versions[to]++;
        return removed;
    }

    private static void KeepSamples(List<(int Vertex, float Area)> from, List<(int Vertex, float Area)> to)
    {
        to.AddRange(from);
        if (to.Count <= MostSamples) return;
        // Above the limit every second sample stays, at twice its area, which roughly keeps the
        // total: 9 become 5, 16 become 8. ToArray has to run before Clear, as the query reads the
        // same list.
        var kept = to.Where((_, i) => i % 2 == 0).Select(sample => (sample.Vertex, sample.Area * 2)).ToArray();
        to.Clear();
        to.AddRange(kept);
    }

    private void MoveBorder(Face face, int from, int to)
    {
        // Remove is true only for a border edge, so other edges aren't added, and one shared by
        // two faces moves once.
        foreach (var other in (ReadOnlySpan<int>)[face.A, face.B, face.C])
            if (other != from && m_BorderEdges.Remove(Edge(from, other))) m_BorderEdges.Add(Edge(to, other));
    }

    /// <summary>
    /// The smaller index goes into the upper half, so that 5 and 2 give the same key as 2 and 5.
    /// </summary>
    private static long Edge(int a, int b) => a < b ? (long)a << 32 | (uint)b : (long)b << 32 | (uint)a;
}
