using System.Numerics;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Desktop;

/// <summary>A plain lit road, until the game's own scenes open here.</summary>
internal static class TestRoad
{
    public static void Build(Scene scene)
    {
        var eye = scene.Add("Camera");
        eye.Add<Camera>();
        eye.Position = new Vector3(1.75f, 1.6f, -6);
        var asphalt = new Material("Asphalt", "Standard").Set("Color", new Vector4(0.108f, 0.106f, 0.104f, 1));
        Add(scene, "Road", Box(new Vector3(16, 0.02f, 500)), asphalt, new Vector3(0, -0.02f, 200));
        var grass = new Material("Grass", "Standard").Set("Color", new Vector4(0.12f, 0.17f, 0.05f, 1));
        Add(scene, "Ground", Box(new Vector3(600, 0.02f, 500)), grass, new Vector3(0, -0.05f, 200));
        for (var i = 0; i < 12; i++)
        {
            var paint = new Material("Paint", "Standard")
                .Set("Color", new Vector4(0.1f + i % 3 * 0.3f, 0.1f + i % 2 * 0.3f, 0.5f - i % 5 * 0.1f, 1))
                .Set("Coat", 1).Set("Roughness", 0.4f);
            Add(scene, "Car", Box(new Vector3(1.8f, 1.3f, 4.2f)), paint, new Vector3(-5.25f + i % 4 * 3.5f, 0.2f, 6 + i * 9));
        }
    }

    private static void Add(Scene scene, string name, Mesh mesh, Material material, Vector3 position)
    {
        var place = scene.Add(name);
        place.Position = position;
        place.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, [material]));
    }

    private static Mesh Box(Vector3 size)
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var indices = new List<uint>();
        foreach (var axis in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ })
        {
            var side = new Vector3(axis.Y, axis.Z, axis.X);
            var other = Vector3.Cross(axis, side);
            var first = (uint)positions.Count;
            foreach (var (a, b) in new[] { (-1, -1), (1, -1), (1, 1), (-1, 1) })
            {
                positions.Add(((axis + side * a + other * b) * 0.5f + new Vector3(0, 0.5f, 0)) * size);
                normals.Add(axis);
            }

            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        return new Mesh
        {
            Positions = [.. positions], Normals = [.. normals], Indices = [.. indices], Parts = [new MeshPart(0, indices.Count)],
        };
    }
}
