/*
 * Builds the steering wheel as a mesh in its own upright frame, from a rim, spokes, a hub and a
 * round badge. Make returns the wheel alone, with Tilt not yet applied, and AddColumn adds the
 * fixed parts to another draft at a given place, so that the wheel can turn without them. Rim and
 * lower spokes share FlatBottom, which keeps them joined when the design has a flat wheel.
 */
using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Makes steering wheels around their hub: x right, y up, z away from the driver.</summary>
internal static class SteeringWheelMaker
{
    /// <summary>
    /// Measured to the middle of the rim's tube. Thickness is the tube's own radius, so a round
    /// wheel reaches out to 0.1985.
    /// </summary>
    public const float Radius = 0.182f;
    public const float Thickness = 0.0165f;
    private const float FlatBottom = -0.148f;

    /// <summary>How the wheel leans towards the driver's lap.</summary>
    public static readonly Quaternion Tilt = Engine.Maths.Euler(24, 0, 0);

    public static MeshDraft Make(CockpitDesign design)
    {
        var draft = new MeshDraft();
        AddRim(draft, design);
        AddSpokes(draft, design);
        draft.Add(
            Hub, new Vector3(-0.1f, -0.1f, -0.06f), new Vector3(0.1f, 0.08f, 0.06f), 0.008f, CarFinishes.Interior, 240);
        // The hub's front is at z = -0.034 in the middle, so the badge lies 0.001 before it.
        draft.Disc(new Vector3(0, 0.002f, -0.035f), -Vector3.UnitZ, 0.019f, 20, design.Accent);
        return draft;
    }

    /// <summary>The column with its two stalks, which don't turn.</summary>
    public static void AddColumn(MeshDraft draft, Matrix4x4 place)
    {
        // Built in the wheel's frame first and moved as a whole, so that the stalks keep their
        // distance to the wheel.
        var column = new MeshDraft();
        column.Tube(0.042f, 10, CarFinishes.Interior, new Vector3(0, -0.01f, 0.045f), new Vector3(0, -0.01f, 0.26f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            column.Tube(0.0075f, 6, CarFinishes.Gloss,
                new Vector3(side * 0.03f, 0, 0.07f), new Vector3(side * 0.12f, 0.02f, 0.062f), new Vector3(side * 0.19f, 0.035f, 0.055f));
        draft.Add(column, place);
    }

    private static void AddRim(MeshDraft draft, CockpitDesign design)
    {
        const int steps = 40;
        const int around = 8;
        // Pieces 0 and 39 meet at the top. At 9 degrees each, the mark covers 18 degrees, half on
        // either side.
        for (var step = 0; step < steps; step++)
        {
            // A mark at the top shows the straight position.
            var isMark = step is 0 or steps - 1;
            for (var i = 0; i < around; i++)
                draft.Add(
                    Corner(step, i), Corner(step, i + 1), Corner(step + 1, i + 1), Corner(step + 1, i),
                    isMark ? design.Accent : design.WheelRim);
        }

        Vertex Corner(int step, int segment)
        {
            // The direction of the rim, taken from half a step on either side, so it also follows
            // the flat part. A quarter turn of it and the z axis span the tube's cross-section.
            var along = Place(step + 0.5f) - Place(step - 0.5f);
            var outwards = Vector3.Normalize(new Vector3(along.Y, -along.X, 0));
            // The remainder makes corner 8 the same as corner 0, which closes the tube without a
            // gap.
            var (sin, cos) = SinCos(segment % around * Tau / around);
            var normal = outwards * cos + Vector3.UnitZ * sin;
            return new Vertex(Place(step) + normal * Thickness, normal);
        }

        Vector3 Place(float step)
        {
            var (sin, cos) = SinCos(step * Tau / steps);
            // On a flat wheel the lowest part, down to -0.182, is raised to about -0.148, with a
            // soft change at both ends.
            var y = cos * Radius;
            return new Vector3(sin * Radius, design.HasFlatWheel ? Blend.Max(y, FlatBottom, 0.03f) : y, 0);
        }
    }

    private static void AddSpokes(MeshDraft draft, CockpitDesign design)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Ends at 0.176, inside the rim's tube, which hides the end of the bar.
            AddSpoke(draft, new Vector2(side * 0.05f, -0.004f), new Vector2(side * 0.176f, 0.012f), 0.022f, 0.014f, design.Metal);
            if (design.WheelSpokes == 2) continue;
            // Four spokes stand well apart at the bottom. Any other number except 2 gets two bars
            // close together, which look like one split spoke.
            var aside = design.WheelSpokes == 4 ? 0.06f : 0.024f;
            var bottom = design.HasFlatWheel ? FlatBottom : -0.168f;
            AddSpoke(draft, new Vector2(side * aside, -0.04f), new Vector2(side * aside * 1.5f, bottom), 0.012f, 0.009f, design.Metal);
        }
    }

    /// <summary>A flat bar with bevelled edges, deeper at the hub than at the rim.</summary>
    private static void AddSpoke(MeshDraft draft, Vector2 from, Vector2 to, float fromHalf, float toHalf, Finish finish)
    {
        // At a right angle to the spoke, with length 1. The two ends must differ, or there would
        // be no direction to normalize.
        var across = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X));
        Span<(float Across, float Depth)> section = [(-1.25f, 0.012f), (-0.8f, 0), (0.8f, 0), (1.25f, 0.012f)];
        for (var i = 0; i < section.Length - 1; i++)
        {
            var (a, b) = (section[i], section[i + 1]);
            // Gives -1, 0 and 1 for the three strips, so that the outer two lean to their sides
            // and the middle one faces the driver.
            var bevel = i == 1 ? 0 : i - 1;
            draft.AddFlat(
                At(from, fromHalf, a, 0.012f), At(to, toHalf, a, -0.004f), At(to, toHalf, b, -0.004f), At(from, fromHalf, b, 0.012f),
                Vector3.Normalize(new Vector3(across * bevel, -1)), finish);
        }

        Vector3 At(Vector2 end, float half, (float Across, float Depth) edge, float depth) =>
            new(end + across * half * edge.Across, depth + edge.Depth);
    }

    private static float Hub(Vector3 p)
    {
        // The half width, 0.07 from the middle upwards and narrower below: 0.0652 at a height of
        // -0.05.
        var width = 0.07f - 0.096f * MathF.Max(0, -p.Y);
        var hub = Blend.Max(Abs(p.X) - width, Abs(p.Y + 0.006f) - 0.055f, 0.05f);
        // The last term thins the hub away from its middle. At a distance of 0.05 it takes 2.8 *
        // 0.0025 = 0.007 off the half depth of 0.022.
        return Blend.Max(hub, Abs(p.Z + 0.012f) - 0.022f + 2.8f * (p.X * p.X + p.Y * p.Y), 0.012f);
    }
}
