/*
 * Builds wheel meshes in three levels of detail, and a separate brake. Round parts are Lathe
 * profiles of radius, X and finish, in which a point's finish colors the band up to the next
 * point, so the last one has none. Detailed chooses AddSteel, AddCover or AddSpokes by style;
 * Plain shapes steel wheels itself and gives other styles the coarse form of AddSpokes. Shade
 * changes a finished wheel and has to come last, since it stores one value for each vertex that
 * exists by then.
 */
using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Makes wheels whose outer face looks to the right (+x), with the origin in their middle.</summary>
internal static class WheelMaker
{
    /// <summary>
    /// The tyre's profiles start where the one before ended, so a changed end point has to be
    /// changed in both calls or the tyre gets a slit.
    /// </summary>
    public static MeshDraft Detailed(WheelDesign design, float radius)
    {
        var draft = new MeshDraft();
        // The wall is the tyre's height above the rim: a radius of 0.34 on a rim of 0.262 leaves
        // 0.078.
        var (rim, half, wall) = (design.RimRadius, design.TyreWidth / 2, radius - design.RimRadius);
        // The tread with two grooves, then the outer side with a ridge around the rim.
        draft.Lathe(36, (rim, -half * 0.85f, Tyre), (radius - 0.008f, -half * 0.95f, Tyre), (radius, -half * 0.75f, null));
        draft.Lathe(36,
            (radius, -half * 0.75f, Tyre), (radius, -half * 0.31f, Gap), (radius, -half * 0.21f, Tyre), (radius, half * 0.21f, Gap),
            (radius, half * 0.31f, Tyre), (radius, half * 0.8f, null));
        draft.Lathe(36,
            (radius, half * 0.8f, Tyre), (radius - 0.012f, half * 0.95f, Tyre), (rim + wall * 0.52f, half * 1.05f, null));
        draft.Lathe(36,
            (rim + wall * 0.52f, half * 1.05f, Tyre), (rim + wall * 0.46f, half, Tyre), (rim + wall * 0.12f, half * 0.97f, Tyre),
            (rim, half * 0.86f, null));
        // The rim starts slightly outside and in front of the tyre's last point, and so covers the
        // joint.
        draft.Lathe(36,
            (rim + 0.001f, half * 0.88f, Rim), (rim - 0.006f, half * 0.93f, Rim), (rim - 0.014f, half * 0.9f, Rim),
            (rim - 0.02f, half * 0.74f, DarkRim), (rim - 0.03f, -half * 0.6f, null));
        draft.Lathe(16, (rim - 0.03f, -half * 0.55f, Liner), (0.01f, -half * 0.55f, null));
        switch (design.Style)
        {
            case SpokeStyle.Steel: AddSteel(draft, rim, half); break;
            case SpokeStyle.Disc: AddCover(draft, design, half); break;
            default: AddSpokes(draft, design, half, 5); break;
        }

        return draft;
    }

    /// <summary>The disc and the calliper, which doesn't turn with the wheel. Empty where the wheel covers them.</summary>
    public static MeshDraft Brake(WheelDesign design)
    {
        var draft = new MeshDraft();
        if (design.Style is SpokeStyle.Steel or SpokeStyle.Disc) return draft;
        // The calliper reaches 1.05 times this radius, 0.84 of the rim's: 0.22 for a rim of 0.262,
        // which stays inside the barrel of Detailed, 0.232 at its narrowest.
        var radius = design.RimRadius * 0.8f;
        draft.Lathe(20, (radius, -0.018f, Disc), (radius, 0, null));
        draft.Lathe(20, (radius, 0, Disc), (radius * 0.45f, 0, null));
        draft.Lathe(12, (radius * 0.45f, 0, Trim), (radius * 0.42f, 0.03f, Trim), (0.01f, 0.03f, null));
        const int steps = 5;
        for (var i = 0; i < steps; i++)
        {
            // Five flat pieces of 0.18 radians follow the curve from 0.35 to 1.25, which is the
            // upper front quarter of the wheel.
            var (from, to) = (0.35f + 0.9f * i / steps, 0.35f + 0.9f * (i + 1) / steps);
            var (inner, outer) = (radius * 0.66f, radius * 1.05f);
            draft.AddFlat(At(from, inner, 0.03f), At(to, inner, 0.03f), At(to, outer, 0.03f), At(from, outer, 0.03f), Vector3.UnitX, Caliper);
            // The edge towards the axle, between the calliper's face and the disc; its normal
            // points from the middle of the piece to the axle.
            draft.AddFlat(At(from, inner, 0.03f), At(to, inner, 0.03f), At(to, inner, 0), At(from, inner, 0), -At((from + to) / 2, 1, 0),
                Caliper);
        }

        return draft;
    }

    /// <summary>For traffic, whose wheels turn too fast to show details.</summary>
    public static MeshDraft Plain(WheelDesign design, float radius, int segments = 18)
    {
        var draft = new MeshDraft();
        var (rim, half) = (design.RimRadius, design.TyreWidth / 2);
        draft.Lathe(segments,
            (radius, -half, Tyre), (radius, half * 0.85f, Tyre), (rim + 0.004f, half, null));
        // The inner side is seen under the car: without it, one would look into a hollow wheel on the far side.
        draft.Disc(new Vector3(-half, 0, 0), -Vector3.UnitX, radius, segments, Tyre);
        if (design.Style == SpokeStyle.Steel)
        {
            // This profile closes the face down to the hub, so steel wheels need neither spokes
            // nor a liner.
            draft.Lathe(segments, (rim + 0.004f, half, Steel), (rim * 0.86f, half * 0.4f, DarkRim), (rim * 0.62f, half * 0.5f, Steel),
                (rim * 0.3f, half * 0.75f, DarkRim), (0.001f, half * 0.8f, null));
            return draft;
        }

        draft.Lathe(segments, (rim + 0.004f, half, Rim), (rim - 0.02f, half * 0.8f, null));
        // A dark disc behind the spokes, which hides the hollow inside of the tyre between them.
        draft.Lathe(segments, (rim - 0.02f, half * 0.3f, Liner), (0.01f, half * 0.3f, null));
        // Pairs and covers become single spokes too, six at most, with one step from hub to rim.
        AddSpokes(draft, design with { Style = SpokeStyle.Single, Spokes = Math.Min(design.Spokes, 6) }, half, 1);
        return draft;
    }

    /// <summary>For cars so far away that a dark ring with a bright middle will do.</summary>
    public static MeshDraft Distant(WheelDesign design, float radius)
    {
        var draft = new MeshDraft();
        var half = design.TyreWidth / 2;
        draft.Lathe(8, (radius, -half, Tyre), (radius, half, Tyre), (design.RimRadius, half, null));
        draft.Disc(new Vector3(half * 0.8f, 0, 0), Vector3.UnitX, design.RimRadius, 8, design.IsDark ? DarkRim : Rim);
        return draft;
    }

    /// <summary>Darkens the inner side of the rim, where bright metal reflects little of the sky.</summary>
    public static MeshDraft Shade(this MeshDraft wheel, WheelDesign design)
    {
        var openness = new float[wheel.Vertices.Length];
        for (var i = 0; i < openness.Length; i++)
        {
            var (place, normal) = (wheel.Vertices[i].Position, wheel.Vertices[i].Normal);
            // Vertices farther out than the rim are tyre and stay fully open.
            var isTyre = new Vector2(place.Y, place.Z).Length() > design.RimRadius;
            var isBarrel = place.Y * normal.Y + place.Z * normal.Z < 0;
            // Squaring makes the sign of X irrelevant: a normal along the axle gives 1, one across
            // it the lower bound. At 45 degrees, the barrel, whose normals point to the axle, gets
            // 0.52 and other parts get 0.6.
            openness[i] = isTyre ? 1 : float.Lerp(isBarrel ? 0.04f : 0.2f, 1, normal.X * normal.X);
        }

        wheel.Openness = openness;
        return wheel;
    }

    /// <summary>Dished spokes of a trapezoid section, from the hub to the rim.</summary>
    private static void AddSpokes(MeshDraft draft, WheelDesign design, float half, int steps)
    {
        const float hub = 0.045f;
        var isDouble = design.Style == SpokeStyle.Double;
        // Spokes end 0.012 inside the rim's radius.
        var reach = design.RimRadius - 0.012f - hub;
        (float Across, float Depth)[] section =
            steps > 1 ? [(-1.25f, 0.035f), (-1, 0.004f), (-0.8f, 0), (0.8f, 0), (1, 0.004f), (1.25f, 0.035f)] : [(-1, 0.02f), (-0.9f, 0),
                (0.9f, 0), (1, 0.02f)];
        for (var spoke = 0; spoke < design.Spokes; spoke++)
        foreach (var twin in isDouble ? (ReadOnlySpan<int>)[-1, 1] : [0])
        {
            // The added quarter turn makes the first spoke point straight up.
            var (sin, cos) = SinCos(spoke * Tau / design.Spokes + PI / 2);
            for (var step = 0; step < steps; step++)
            for (var side = 0; side < section.Length - 1; side++)
            {
                var (from, to) = (step / (float)steps, (step + 1) / (float)steps);
                // In the detailed form, the first and last faces are the steep flanks; keeping
                // them dark sets off the bright front.
                var finish = design.IsDark || (steps > 1 && (side == 0 || side == section.Length - 2)) ? DarkRim : Rim;
                draft.Add(Corner(from, side, side), Corner(from, side + 1, side), Corner(to, side + 1, side), Corner(to, side, side), finish);
            }

            // The face is passed apart from the edge, so both edges of a face share its normal:
            // creases stay sharp across the spoke, while shading is smooth along it. The slope is
            // taken 0.07 to either side, or to one side only at the ends.
            Vertex Corner(float along, int edge, int face)
            {
                var ahead = At(MathF.Min(1, along + 0.07f), edge);
                var behind = At(MathF.Max(0, along - 0.07f), edge);
                var normal = Vector3.Normalize(Vector3.Cross(At(along, face + 1) - At(along, face), ahead - behind));
                // The section widens towards the back, so the outward normal of even a flank has a
                // positive X.
                return new Vertex(At(along, edge), normal.X < 0 ? -normal : normal);
            }

            Vector3 At(float along, int edge)
            {
                var (across, depth) = section[edge];
                // A single spoke has a waist: half its width is 0.03 at the hub, 0.023 halfway and
                // 0.042 at the rim.
                var width = isDouble ? 0.0135f + 0.004f * along : 0.03f - 0.01f * Sin(PI * along) + 0.012f * along * along;
                // Many spokes get slimmer to keep gaps between them: ten have 0.7 of the width.
                if (!isDouble && design.Spokes > 7) width *= 7f / design.Spokes;
                var sideways = across * width + twin * (0.012f + 0.04f * along);
                var outwards = hub + reach * along;
                // The dish, as a share of the half width: 0.7 at the hub, 0.645 halfway and 0.88
                // at the rim.
                var x = half * (0.7f + 0.18f * along * along - 0.1f * Sin(PI * along)) - depth;
                return new Vector3(x, sin * outwards + cos * sideways, cos * outwards - sin * sideways);
            }
        }

        if (steps > 1)
            draft.Lathe(16, (0.068f, half * 0.45f, DarkRim), (0.066f, half * 0.68f, Rim), (0.06f, half * 0.73f, Rim),
                (0.034f, half * 0.73f, Gloss), (0.001f, half * 0.77f, null));
        else draft.Lathe(8, (0.066f, half * 0.6f, Rim), (0.001f, half * 0.75f, null));
    }

    private static void AddSteel(MeshDraft draft, float rim, float half)
    {
        draft.Lathe(32,
            (rim - 0.016f, half * 0.55f, Steel), (rim * 0.86f, half * 0.5f, Steel), (rim * 0.74f, half * 0.3f, Steel),
            (rim * 0.52f, half * 0.26f, Steel), (rim * 0.46f, half * 0.55f, Steel), (rim * 0.2f, half * 0.6f, DarkRim),
            (0.001f, half * 0.7f, null));
        // Holes are dark discs just in front of the trough between 0.52 and 0.74 of the rim's
        // radius; they span 0.545 to 0.715 and so stay within it.
        for (var hole = 0; hole < 10; hole++) draft.Disc(At(hole * Tau / 10, rim * 0.63f, half * 0.3f), Vector3.UnitX, rim * 0.085f, 8, Gap);
    }

    private static void AddCover(MeshDraft draft, WheelDesign design, float half)
    {
        var rim = design.RimRadius;
        draft.Lathe(32,
            (rim - 0.014f, half * 0.8f, Rim), (rim * 0.8f, half * 0.9f, DarkRim), (rim * 0.3f, half * 0.8f, Rim),
            (rim * 0.2f, half * 0.84f, Gloss), (0.001f, half * 0.86f, null));
        // For covers, the number of spokes counts slots. Each is a strip 0.012 wide, slanted by
        // 0.25 radians and raised slightly above the cover so that it isn't hidden.
        for (var slot = 0; slot < design.Spokes; slot++)
        {
            var angle = slot * Tau / design.Spokes;
            var (a, b) = (At(angle, rim * 0.82f, half * 0.91f), At(angle + 0.25f, rim * 0.4f, half * 0.85f));
            var across = Vector3.Normalize(Vector3.Cross(b - a, Vector3.UnitX)) * 0.006f;
            draft.AddFlat(a - across, a + across, b + across, b - across, Vector3.UnitX, Rim);
        }
    }

    /// <summary>
    /// Angle 0 points ahead (+z), and a quarter turn points up (+y).
    /// </summary>
    private static Vector3 At(float angle, float radius, float x) => new(x, Sin(angle) * radius, Cos(angle) * radius);
}
