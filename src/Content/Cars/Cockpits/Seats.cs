/*
 * Models a seat as one solid, given by a function that is negative inside, and turns it into
 * triangles in the draft. The function joins cushion, back, bolsters and headrest, then trims them
 * to the cabin and cuts out the wheel arches.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Cockpits;

internal static class Seats
{
    /// <summary>A seat on the floor of the cabin, cut away where the wheel arches are.</summary>
    public static void AddSeat(this MeshDraft draft, CabinSpace space, Finish finish, float x, float z, float halfWidth, int triangles)
    {
        // A cowl at 0.94 leaves the seat on the ground plane, and a higher one lifts it by the
        // difference.
        var lift = space.Shape.CowlHeight - 0.94f;
        var foot = new Vector3(x, lift, z);
        draft.Add(p =>
        {
            var r = p - foot;
            var cushion = Shapes.Box(new Vector3(r.X, r.Y - 0.42f - r.Z * 0.12f, r.Z - 0.02f), new Vector3(halfWidth, 0.085f, 0.27f), 0.07f);
            // Tilts the back: for each unit of height its middle moves 0.3 backwards. The headrest
            // uses the same value and so stays in line.
            var lean = r.Z + 0.26f + (r.Y - 0.45f) * 0.3f;
            var back = Shapes.Box(
                new Vector3(r.X, r.Y - 0.78f, lean),
                new Vector3(halfWidth * (0.98f - 0.25f * Blend.Step(0.6f, 1.15f, r.Y)), 0.33f, 0.065f), 0.055f);
            var seat = Blend.Min(cushion, back, 0.05f);
            var bolster = Shapes.Rod(
                r with { X = MathF.Abs(r.X) }, new Vector3(halfWidth * 0.92f, 0.52f, -0.2f), new Vector3(halfWidth * 0.84f, 0.92f, -0.3f),
                0.055f, 0.045f);
            seat = Blend.Min(seat, bolster, 0.03f);
            seat = MathF.Min(seat, Shapes.Box(new Vector3(r.X, r.Y - 1.19f, lean), new Vector3(0.125f, 0.085f, 0.045f), 0.04f));
            seat = Blend.Max(seat, space.WithinShell(p, 0.05f), 0.01f);
            // Negative inside the arch, widened by 0.03. Taking the maximum with its negation
            // removes that space from the seat.
            var arch = MathF.Max(space.Body.ToWheel(p.Z, p.Y) - space.Body.ArchRadius - 0.03f, space.Shape.ArchDepth - 0.03f - MathF.Abs(p.X));
            return MathF.Max(seat, -arch);
        }, foot + new Vector3(-halfWidth - 0.08f, 0.28f, -0.62f), foot + new Vector3(halfWidth + 0.08f, 1.32f, 0.36f), 0.045f, finish,
            triangles);
    }
}
