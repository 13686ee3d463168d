using Duneshift.Content.Solids;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>Makes steering wheels around their hub: x right, y up, z away from the driver.</summary>
internal static class SteeringWheelMaker
{
    public const float Radius = 0.182f;
    private const float Thickness = 0.0165f;
    private const float FlatBottom = -0.148f;

    public static MeshDraft Make(CockpitDesign design)
    {
        var draft = new MeshDraft();
        AddRim(draft, design);
        draft.Add(Spokes(design), new Vector3(-0.19f, -0.19f, -0.05f), new Vector3(0.19f, 0.12f, 0.06f), 0.0075f, design.Metal, 420);
        draft.Add(
            Hub, new Vector3(-0.1f, -0.1f, -0.06f), new Vector3(0.1f, 0.08f, 0.06f), 0.008f, CarFinishes.Interior, 260,
            shell => shell.Cut(
                p => MathF.Max(new Vector2(p.X, p.Y - 0.002f).Length() - 0.019f, p.Z), CarFinishes.Chrome));
        return draft;
    }

    /// <summary>The column with its two stalks, which don't turn.</summary>
    public static void AddColumn(MeshDraft draft, Matrix4x4 place)
    {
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
        for (var step = 0; step < steps; step++)
        {
            // The band at the top shows which way is straight ahead.
            var isMark = step is 0 or steps - 1;
            for (var i = 0; i < around; i++)
                draft.Add(
                    Corner(step, i), Corner(step, i + 1), Corner(step + 1, i + 1), Corner(step + 1, i), isMark ? design.Accent : design.WheelRim);
        }

        Vertex Corner(int step, int segment)
        {
            var along = Place(step + 0.5f) - Place(step - 0.5f);
            var outwards = Vector3.Normalize(new Vector3(along.Y, -along.X, 0));
            var (sin, cos) = SinCos(segment % around * Tau / around);
            var normal = outwards * cos + Vector3.UnitZ * sin;
            return new Vertex(Place(step) + normal * Thickness, normal);
        }

        Vector3 Place(float step)
        {
            var (sin, cos) = SinCos(step * Tau / steps);
            var y = cos * Radius;
            return new Vector3(sin * Radius, design.HasFlatWheel ? Blend.Max(y, FlatBottom, 0.03f) : y, 0);
        }
    }

    private static Solid Spokes(CockpitDesign design) => p =>
    {
        var aside = Abs(p.X);
        var dish = -0.016f + 0.025f * Blend.Step(0.05f, 0.17f, new Vector2(p.X, p.Y).Length());
        var sides = Shapes.Box(
            new Vector3(aside - 0.115f, p.Y + 0.004f + 0.4f * (aside - 0.05f) * (aside - 0.05f), p.Z - dish - 0.004f),
            new Vector3(0.07f, 0.021f - 0.05f * MathF.Max(0, aside - 0.1f), 0.0075f), 0.006f);
        if (design.WheelSpokes == 2) return sides;
        var (at, width) = design.WheelSpokes == 4 ? (0.062f, 0.012f) : (0.03f, 0.011f);
        var lower = Shapes.Box(
            new Vector3(aside - at + 0.2f * (p.Y + 0.11f), p.Y + 0.105f, p.Z - dish - 0.004f), new Vector3(width, 0.055f, 0.0065f), 0.005f);
        return MathF.Min(sides, lower);
    };

    private static float Hub(Vector3 p)
    {
        var width = 0.07f - 0.096f * MathF.Max(0, -p.Y);
        var hub = Blend.Max(Abs(p.X) - width, Abs(p.Y + 0.006f) - 0.055f, 0.05f);
        return Blend.Max(hub, Abs(p.Z + 0.012f) - 0.022f + 2.8f * (p.X * p.X + p.Y * p.Y), 0.012f);
    }
}
