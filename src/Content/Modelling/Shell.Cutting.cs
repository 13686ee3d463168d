/*
 * Refining and cutting both go through SplitEdges, which replaces each face by one to four new
 * ones, depending on which of its edges a test picks, and moves the new corners onto the solid's
 * surface. Score picks the edges that cross a region's border and splits them there, after which
 * Cover can recolor whole faces by their centers; Cut and Groove combine the two. Regions are
 * functions that are negative inside, like solids. New corners have no entry in Normals until
 * RefreshNormals runs.
 */
namespace Duneshift.Content.Modelling;

/// <summary>Refines triangles, and cuts along any line on the surface.</summary>
internal sealed partial class Shell
{
    /// <summary>Splits edges whose normals differ by more than the given degrees.</summary>
    public void RefineBends(float degrees, float shortestEdge, int passes)
    {
        // A smaller cosine means a larger angle, hence the "less than" in the test below.
        var limit = MathF.Cos(degrees * MathF.PI / 180);
        for (var pass = 0; pass < passes; pass++)
        {
            // Needed in each pass, as the last one may have added corners. If the final pass still
            // splits edges, Normals ends up shorter than Corners.
            RefreshNormals();
            if (!SplitEdges((a, b) => Vector3.Dot(Normals[a], Normals[b]) < limit && Length(a, b) > shortestEdge)) return;
        }
    }

    /// <summary>Splits long edges within a region.</summary>
    public void RefineWithin(Solid region, float longestEdge, int passes)
    {
        for (var pass = 0; pass < passes; pass++)
        {
            var values = Values(region);
            // One end in or near the region is enough. An edge that passes through it with both
            // ends outside is not split.
            if (!SplitEdges((a, b) => (values[a] < 0.001f || values[b] < 0.001f) && Length(a, b) > longestEdge)) return;
        }
    }

    /// <summary>Creates edges along the border of a region, at least where the mask is negative.</summary>
    public void Score(Solid region, Solid? mask = null)
    {
        // A corner this near the border counts as lying on it. Splitting next to it would leave
        // slivers, also when the same border is scored again.
        const float close = 2e-4f;
        // Covers the corners that exist before the split, which is enough because SplitEdges asks
        // only about edges of the old faces.
        var values = Values(region);
        var masked = mask == null ? null : Values(mask);
        SplitEdges(IsCrossed, Crossing);

        bool IsCrossed(int a, int b) =>
            values[a] < 0 != values[b] < 0 && MathF.Abs(values[a]) > close && MathF.Abs(values[b]) > close
            && (masked == null || masked[a] <= 0 || masked[b] <= 0);

        float Crossing(int a, int b)
        {
            var (from, to) = (values[a], values[b]);
            var share = from / (from - to);
            var found = region(Vector3.Lerp(Corners[a], Corners[b], share));
            // The first guess assumes an even slope, so it is corrected once within the part that
            // still holds the border. From -1 to 3 the guess is 0.25; if the region is -0.5 there,
            // the share becomes 0.25 + 0.75 * 0.5 / 3.5, about 0.36.
            if (MathF.Abs(found) > 1e-4f)
                share = found < 0 == from < 0 ? share + (1 - share) * found / (found - to) : share * from / (from - found);
            // Keeps the new corner off both ends, where a triangle would have no area.
            return Math.Clamp(share, 0.001f, 0.999f);
        }
    }

    /// <summary>
    /// Gives the faces inside a region another finish; <paramref name="over"/> says which finishes may be replaced.
    /// </summary>
    public void Cover(Solid region, Finish finish, Func<Finish, bool>? over = null)
    {
        for (var i = 0; i < Faces.Count; i++)
        {
            var face = Faces[i];
            // Only the center decides, so a face across the border goes wholly to one side. Score
            // has to come first for a clean outline.
            if ((over == null || over(face.Finish)) && region(Center(face)) < 0) Faces[i] = face with { Finish = finish };
        }
    }

    /// <summary>Creates edges along a region's border, and gives it another finish.</summary>
    public void Cut(Solid region, Finish finish, Func<Finish, bool>? over = null)
    {
        Score(region);
        Cover(region, finish, over);
    }

    /// <summary>Gives a strip along a line another finish, where the mask is negative.</summary>
    public void Groove(Solid line, Solid mask, float halfWidth, Finish finish, Func<Finish, bool>? over = null)
    {
        // The strip's two borders lie where the line's function is +halfWidth and -halfWidth. The
        // mask's own border gets no edges, so the strip ends along existing ones.
        Score(point => line(point) - halfWidth, mask);
        Score(point => line(point) + halfWidth, mask);
        Cover(point => MathF.Max(MathF.Abs(line(point)) - halfWidth, mask(point)), finish, over);
    }

    /// <summary>
    /// The corners stay, so the indices in other faces and in Pressed remain valid.
    /// </summary>
    public void Remove(Predicate<Face> unwanted) => Faces.RemoveAll(unwanted);

    private float Length(int a, int b) => Vector3.Distance(Corners[a], Corners[b]);

    private float[] Values(Solid region)
    {
        var values = new float[Corners.Count];
        Parallel.For(0, values.Length, i => values[i] = region(Corners[i]));
        return values;
    }

    /// <summary>
    /// Splits the chosen edges, in their middle or at the share that <paramref name="place"/> names. Neighbours share the
    /// new corner, so no cracks open.
    /// </summary>
    private bool SplitEdges(Func<int, int, bool> isSplit, Func<int, int, float>? place = null)
    {
        var first = Corners.Count;
        // New corners by edge, so that the second face at an edge finds the corner made by the
        // first.
        var known = new Dictionary<long, int>();
        var faces = new List<Face>(Faces.Count + Faces.Count / 4);
        foreach (var face in Faces)
        {
            var (ab, bc, ca) = (Middle(face.A, face.B), Middle(face.B, face.C), Middle(face.C, face.A));
            switch ((ab >= 0 ? 1 : 0) + (bc >= 0 ? 1 : 0) + (ca >= 0 ? 1 : 0))
            {
                case 0:
                    faces.Add(face);
                    break;
                // The face is turned so that the split edge comes first. Turning keeps the
                // winding, as do the other cases.
                case 1:
                    if (ab >= 0) Halve(face.A, face.B, face.C, ab);
                    else if (bc >= 0) Halve(face.B, face.C, face.A, bc);
                    else Halve(face.C, face.A, face.B, ca);
                    break;
                // The tip is the corner between the two split edges. Cutting it off leaves a quad,
                // which is split along its shorter diagonal.
                case 2:
                    if (ab < 0) TakeTip(face.C, face.A, face.B, ca, bc);
                    else if (bc < 0) TakeTip(face.A, face.B, face.C, ab, ca);
                    else TakeTip(face.B, face.C, face.A, bc, ab);
                    break;
                default:
                    faces.Add(new Face(face.A, ab, ca, face.Finish));
                    faces.Add(new Face(ab, face.B, bc, face.Finish));
                    faces.Add(new Face(ca, bc, face.C, face.Finish));
                    faces.Add(new Face(ab, bc, ca, face.Finish));
                    break;
            }

            void Halve(int a, int b, int c, int middle)
            {
                faces.Add(new Face(a, middle, c, face.Finish));
                faces.Add(new Face(middle, b, c, face.Finish));
            }

            void TakeTip(int tip, int b, int c, int towardsB, int towardsC)
            {
                faces.Add(new Face(tip, towardsB, towardsC, face.Finish));
                if (Length(towardsB, c) < Length(towardsC, b))
                {
                    faces.Add(new Face(towardsB, b, c, face.Finish));
                    faces.Add(new Face(towardsB, c, towardsC, face.Finish));
                }
                else
                {
                    faces.Add(new Face(towardsB, b, towardsC, face.Finish));
                    faces.Add(new Face(b, c, towardsC, face.Finish));
                }
            }
        }

        Faces = faces;
        // Only the new corners move. On a pressed face they would go back to the solid's surface,
        // away from their neighbours.
        Project(first);
        return Corners.Count > first;

        int Middle(int a, int b)
        {
            // The test must give the same answer for (a, b) and (b, a), since neighbouring faces
            // run along their shared edge in opposite directions.
            if (!isSplit(a, b)) return -1;
            // Puts the lower index first, so both faces form the same key, and the share from
            // place is measured from that corner: edges 7-3 and 3-7 both become 3-7.
            if (a > b) (a, b) = (b, a);
            var edge = ((long)a << 32) | (uint)b;
            if (known.TryGetValue(edge, out var corner)) return corner;
            corner = Corners.Count;
            Corners.Add(Vector3.Lerp(Corners[a], Corners[b], place?.Invoke(a, b) ?? 0.5f));
            return known[edge] = corner;
        }
    }
}
