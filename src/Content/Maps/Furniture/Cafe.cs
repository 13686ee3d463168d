using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Furniture;

/// <summary>A table with two chairs under a striped parasol.</summary>
internal static class Cafe
{
    /// <summary>Distance of the chairs from the table's middle, along the street.</summary>
    public const float ChairPlace = 0.85f;

    private const int Panels = 8;

    public static MeshBuilder Table(int color)
    {
        var mesh = new MeshBuilder();
        mesh.Use(0xE9E2D2);
        mesh.Tube(Vector3.Zero, new Vector3(0, 2.7f, 0), 0.03f, 0.03f, 5);
        mesh.Use(0x8A5F3C);
        mesh.Tube(new Vector3(0, 0.7f, 0), new Vector3(0, 0.75f, 0), 0.45f, 0.45f, 10, withEnd: true);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var z = side * ChairPlace;
            mesh.Use(0x4C6152);
            mesh.Box(new Vector3(-0.22f, 0.42f, z - 0.22f), new Vector3(0.22f, 0.47f, z + 0.22f), withBottom: true);
            mesh.Box(new Vector3(-0.22f, 0.47f, z + side * 0.2f - 0.02f), new Vector3(0.22f, 0.95f, z + side * 0.2f + 0.02f));
        }

        for (var i = 0; i < Panels; i++)
        {
            var (from, to) = (Rim(i), Rim(i + 1));
            var top = new Vector3(0, 2.75f, 0);
            var hem = new Vector3(0, -0.16f, 0);
            var cloth = i % 2 == 0 ? color : 0xF1EBDD;
            mesh.Use(cloth);
            mesh.Triangle(top, from, to);
            mesh.Quad(to, from, from + hem, to + hem);
            // Little light comes through the cloth.
            mesh.Use(cloth, 0.55f);
            mesh.Triangle(top, to, from);
            mesh.Quad(from, to, to + hem, from + hem);
        }

        return mesh;
    }

    private static Vector3 Rim(int corner)
    {
        var (sin, cos) = MathF.SinCos(corner * MathF.Tau / Panels);
        return new Vector3(1.35f * sin, 2.25f, 1.35f * cos);
    }
}
