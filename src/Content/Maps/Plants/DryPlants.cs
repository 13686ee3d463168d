using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Plants;

internal static class DryPlants
{
    /// <summary>A ribbed column with arms.</summary>
    public static MeshBuilder Cactus(int seed)
    {
        var dice = new Dice(seed);
        var mesh = new MeshBuilder();
        var height = dice.Range(3.2f, 5);
        Column(mesh, new Vector3(0, -0.3f, 0), new Vector3(0, height, 0), 0.25f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var (y, x) = (dice.Range(1.1f, 2.2f), dice.Range(0.6f, 0.9f) * side);
            mesh.Use(0x51713A, 0.8f);
            mesh.Tube(new Vector3(0, y, 0), new Vector3(x, y + 0.2f, 0), 0.15f, 0.16f, 7);
            Column(mesh, new Vector3(x, y + 0.05f, 0), new Vector3(x, y + dice.Range(0.9f, 1.8f), 0), 0.17f);
        }

        return mesh;
    }

    private static void Column(MeshBuilder mesh, Vector3 from, Vector3 to, float radius)
    {
        const int ribs = 8;
        for (var rib = 0; rib < ribs; rib++)
        {
            Vector3 At(float turn, float out_)
            {
                var (sin, cos) = MathF.SinCos((rib + turn) * MathF.Tau / ribs);
                return new Vector3(cos, 0, sin) * radius * out_;
            }

            var (valley, ridge, next) = (At(0, 0.82f), At(0.5f, 1.08f), At(1, 0.82f));
            mesh.Use(0x4B6A36, 0.75f);
            mesh.Quad(from + valley, to + valley, to + ridge, from + ridge);
            mesh.Use(0x5E8244);
            mesh.Quad(from + ridge, to + ridge, to + next, from + next);
        }

        mesh.Use(0x6B8E4E);
        mesh.Tube(to, to + new Vector3(0, radius * 0.6f, 0), radius, radius * 0.45f, ribs, withEnd: true);
    }
}
